import type {IncomingMessage, Server} from 'node:http'
import {connect} from 'node:net'
import type {Socket} from 'node:net'
import {WebSocketServer} from 'ws'
import {cookiesOf, localeOf, worldOf} from './calls'
import {onChatSocket} from './chatSocket'

/** Forwards a socket to the dev server, which uses it for live reload. */
const forwardToBundler = (port: number, request: IncomingMessage, socket: Socket, head: Buffer): void => {
  const bundler = connect(port, 'localhost', () => {
    const headers = request.rawHeaders.reduce(
      (lines, part, index) => lines + (index % 2 ? `${part}\r\n` : `${part}: `),
      `GET ${request.url} HTTP/1.1\r\n`,
    )
    bundler.write(`${headers}\r\n`)
    bundler.write(head)
    socket.pipe(bundler).pipe(socket)
  })
  bundler.on('error', () => socket.destroy())
  socket.on('error', () => bundler.destroy())
}

export const serveSockets = (server: Server, bundlerPort: number | undefined): void => {
  const sockets = new WebSocketServer({noServer: true})
  server.on('upgrade', (request: IncomingMessage, socket: Socket, head: Buffer) => {
    const url = new URL(request.url ?? '/', `http://${request.headers.host ?? 'localhost'}`)
    if (url.pathname !== '/chat') {
      if (bundlerPort) forwardToBundler(bundlerPort, request, socket, head)
      else socket.destroy()
      return
    }
    const cookies = cookiesOf(request.headers.cookie)
    const world = worldOf(url, cookies)
    if (world.refusesSockets) {
      socket.end('HTTP/1.1 503 Service Unavailable\r\n\r\n')
      return
    }
    sockets.handleUpgrade(request, socket, head, client => {
      world.sockets.add(client)
      client.on('close', () => world.sockets.delete(client))
      client.on('error', () => client.terminate())
      onChatSocket(client, world, localeOf([cookies.localeId]), url.origin)
    })
  })
}
