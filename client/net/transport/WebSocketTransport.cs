/*
 * Carries messages over a WebSocket that a worker task opens and reads, while Send writes to it
 * from the callers' side. Setup has to come before Open, or messages and failures go nowhere. Open
 * cancels the previous connection and queues a new receive task behind the old one; that task
 * connects, publishes its client and loops over the messages. Send looks at the published client
 * and the connecting flag, and waits for a while if no connection is ready. Failures on either
 * side reach the error callback, cancellations only the log.
 */
namespace Orlend.Sdk.Pipeline;

using System.Net.Security;
using System.Net.Sockets;
using System.Net.WebSockets;

/// <summary>
/// One secure WebSocket connection to the game service. The session request travels in a cookie of the handshake, so
/// there is no login step. A dead connection is noticed by the pipeline's timers, which open the transport again.
/// </summary>
public sealed class WebSocketTransport : ICommandPipelineTransport
{
    const int ReceiveBufferInitialSize = 16384;
    const int ReceiveBufferMaxSize = 128 * 1024 * 1024;
    const int MessageSizeWarningThreshold = 128 * 1024;
    const string SubProtocol = "v2.brox.binary";
    const string SessionCookie = "edge_auth";

    static readonly TimeSpan CloseTimeout = TimeSpan.FromSeconds(1);
    static readonly TimeSpan ReconnectPollInterval = TimeSpan.FromMilliseconds(100);

    readonly ILoggingService _logger;
    readonly TimeProvider _time;
    readonly SslClientAuthenticationOptions _tls;
    /// <summary>
    /// One permit, because a ClientWebSocket allows only one send at a time.
    /// </summary>
    readonly QueuedSemaphore _sendSemaphore = new(1);

    PipelineTransportDataDelegate? _onData;
    PipelineTransportErrorDelegate? _onError;
    TimeSpan _connectionKeepalive = TimeSpan.FromMinutes(2);
    volatile ClientWebSocket? _client;
    /// <summary>
    /// True from Open until the handshake succeeds. A failed attempt leaves it true, so Send goes
    /// on waiting for the next Open.
    /// </summary>
    volatile bool _connecting;
    volatile CancellationTokenSource? _cancellationSource;
    Task _receiveTask = Task.CompletedTask;
    int _connectionIdCounter;
    /// <summary>
    /// Counts the contents of messages only; Statistics counts what crosses the socket, with TLS
    /// and framing.
    /// </summary>
    long _bytesSent;
    long _bytesReceived;

    /// <summary>The certificate is checked as the platform does, unless the caller brings trust settings of its own.</summary>
    public WebSocketTransport(ILoggingService logger, TimeProvider? time = null, SslClientAuthenticationOptions? tls = null)
    {
        _logger = logger;
        _time = time ?? TimeProvider.System;
        _tls = tls ?? new();
        Statistics = new(_time);
    }

    public long BytesSent => Interlocked.Read(ref _bytesSent);

    public long BytesReceived => Interlocked.Read(ref _bytesReceived);

    public NetworkTransportStatistics Statistics { get; }

    /// <summary>
    /// The flag is needed because _client still points to the old connection while a new one is
    /// being made.
    /// </summary>
    public bool Connected => !_connecting && _client?.State == WebSocketState.Open;

    /// <summary>How long a frame waits for a connection that is being made.</summary>
    public TimeSpan SocketReconnectTimeout { get; set; } = TimeSpan.FromSeconds(20);

    public TimeSpan ConnectionKeepAliveInterval => _connectionKeepalive;

    public void SetConnectionKeepAliveInterval(TimeSpan interval)
    {
        // The interval is handed over when connecting, so an open socket would not notice a
        // change.
        if (_client?.State == WebSocketState.Open)
            throw new InvalidOperationException("Please set the keepalive interval before opening a connection.");
        _connectionKeepalive = interval;
    }

    public void Setup(PipelineTransportDataDelegate onData, PipelineTransportErrorDelegate onError)
    {
        _onData = onData;
        _onError = onError;
    }

    public void Open(string host, uint port, string serverLocalPath, string authToken, string? extraAuthTokenName, string? extraAuthToken)
    {
        // Checked before anything is closed, so a wrong pair leaves the current connection
        // running.
        if (string.IsNullOrEmpty(extraAuthTokenName) != string.IsNullOrEmpty(extraAuthToken))
            throw new ArgumentException("Both or neither extraAuthTokenName and extraAuthToken must be provided");
        _logger.Debug(() => $"Opening client web socket to {host}:{port}/{serverLocalPath}");
        if (_cancellationSource != null)
        {
            // Also an attempt that has not come through: the next one would wait for it.
            Close();
            _logger.Debug(() => "Closed upon reconnect");
        }

        // A token that no cookie can hold throws here, to the caller of Open, and not through the
        // error callback.
        var cookies = Cookie(SessionCookie, authToken);
        if (!string.IsNullOrEmpty(extraAuthTokenName)) cookies += "; " + Cookie(extraAuthTokenName, extraAuthToken!);
        // A cancelled source cannot be used again. The local variable ties the task below to this
        // connection, even if another Open replaces the field.
        var source = _cancellationSource = new();
        // Must be set before the task starts, since the task clears it; set later, it could hide a
        // finished connection.
        _connecting = true;
        var address = new Uri($"wss://{host}:{port}/{serverLocalPath}");
        // Taken out of the field first: read inside the lambda, the field could already hold the
        // new task, which would then wait for itself.
        var previous = _receiveTask;
        _receiveTask = Task.Run(async () =>
        {
            // Lets the old loop finish, so messages of two connections never mix.
            await previous;
            await ReceiveAsync(address, cookies, source.Token);
        });
    }

    /// <summary>Ends the current connection at once; frames that still wait for it are dropped.</summary>
    public void Close()
    {
        _logger.Debug(() => "Starting closing WebSocketClient");
        // The receive task notices the token, ends and disposes its client. The cancelled source
        // stays in place, so frames sent before the next Open are dropped.
        _cancellationSource?.Cancel();
        _logger.Debug(() => "Close completed");
    }

    /// <summary>
    /// Frames go out one at a time, in the order of the calls. Failures reach the error callback. A frame that waited while
    /// the connection was replaced is dropped: the session sends it again in its place, ahead of newer ones.
    /// </summary>
    public async void Send(byte[] data)
    {
        // Taken before queueing, so a frame belongs to the connection of its call. Before the
        // first Open there is no token, and the frame waits up to SocketReconnectTimeout.
        var token = _cancellationSource?.Token ?? CancellationToken.None;
        // Stands outside the try, so the finally releases only a permit that was obtained.
        await _sendSemaphore.WaitAsync();
        try
        {
            _logger.Trace(() => $"Sending {data.Length} bytes");
            // Waits with the permit in hand, which keeps later frames behind this one.
            if (!Connected) await WaitForReconnect(token);
            // A replaced connection may be up again by now, but this frame's token is cancelled
            // and it must not slip in there.
            if (token.IsCancellationRequested)
            {
                _logger.Warn(() => "Send cancelled");
                return;
            }
            await _client!.SendAsync(data, WebSocketMessageType.Binary, endOfMessage: true, token);
            Interlocked.Add(ref _bytesSent, data.Length);
        }
        catch (Exception exception) when (exception is OperationCanceledException or ObjectDisposedException)
        {
            _logger.Warn(() => "Send cancelled");
        }
        catch (Exception exception)
        {
            _logger.Warn(() => $"Transport send exception: {exception}");
            // Nobody can await an async void method, so the callback is how a failure gets out.
            _onError?.Invoke(Describe(exception));
        }
        finally
        {
            _sendSemaphore.Release();
        }
    }

    async Task WaitForReconnect(CancellationToken token)
    {
        _logger.Info(() =>
            $"Detected need to reconnect while sending (web socket state: {_client?.State}, reconnect request: {_connecting}), waiting for it to complete (timeout {SocketReconnectTimeout}).");
        var deadline = _time.GetUtcNow() + SocketReconnectTimeout;
        while (!Connected && !token.IsCancellationRequested)
        {
            // Ends in the general catch of Send and so in the error callback.
            if (_time.GetUtcNow() > deadline) throw new TimeoutException("ClientWebSocket reconnection timeout");
            // Cancelling during the delay throws, which Send logs as a cancelled frame.
            await Task.Delay(ReconnectPollInterval, _time, token);
        }
        _logger.Info(() => Connected ? "Reconnected" : "Reconnect attempt abandoned due to cancellation");
    }

    // --- Receiving, on a worker thread ---

    async Task ReceiveAsync(Uri address, string cookies, CancellationToken token)
    {
        var id = Interlocked.Increment(ref _connectionIdCounter);
        _logger.Info(() => $"Connecting to {address} (id {id})");
        using var client = new ClientWebSocket();
        try
        {
            client.Options.AddSubProtocol(SubProtocol);
            client.Options.KeepAliveInterval = _connectionKeepalive;
            // Written by hand, since the cookie store refuses values as long as a session request.
            client.Options.SetRequestHeader("Cookie", cookies);
            _logger.Trace(() => $"Opening connection (id {id})");
            // The handler of our own brings in the TLS options and the stream that counts bytes.
            using (var invoker = new HttpMessageInvoker(CreateHandler()))
                await client.ConnectAsync(address, invoker, token);

            // The client goes first: in the other order Connected could judge the old client with
            // the flag already cleared.
            _client = client;
            _connecting = false;
            await RunReceiveLoopAsync(client, id, token);
        }
        catch (ObjectDisposedException)
        {
            _logger.Trace(() => $"Client already disposed (id {id})");
        }
        catch (OperationCanceledException)
        {
            // Comes from Close, or from a closing handshake that took longer than CloseTimeout.
            _logger.Trace(() => $"Receive task canceled (id {id})");
        }
        catch (WebSocketException exception) when (exception.WebSocketErrorCode
            is WebSocketError.ConnectionClosedPrematurely or WebSocketError.InvalidState)
        {
            _logger.Warn(() => $"Transport receive WebSocketException (id {id}): {exception} with code {exception.WebSocketErrorCode}");
            // The code leads the text, so the receiver can tell the cases apart.
            _onError?.Invoke($"{exception.WebSocketErrorCode}: {Describe(exception)}");
        }
        catch (Exception exception)
        {
            _logger.Warn(() => $"Transport receive task exception (id {id}): {exception}");
            _onError?.Invoke(Describe(exception));
        }
    }

    SocketsHttpHandler CreateHandler() => new()
    {
        SslOptions = _tls,
        ConnectCallback = async (context, token) =>
        {
            // NoDelay sends small frames at once instead of gathering them.
            var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            try
            {
                await socket.ConnectAsync(context.DnsEndPoint, token);
                return new ActivityTrackingNetworkStream(socket, Statistics);
            }
            catch
            {
                // Until the stream owns the socket, nobody else would dispose it.
                socket.Dispose();
                throw;
            }
        },
    };

    async Task RunReceiveLoopAsync(ClientWebSocket client, int id, CancellationToken token)
    {
        _logger.Trace(() => $"Entering web socket receive loop (id {id})");
        // Used for all messages of this connection, and it keeps the size it has grown to.
        var buffer = new byte[ReceiveBufferInitialSize];
        while (!token.IsCancellationRequested)
        {
            var length = 0;
            ValueWebSocketReceiveResult part;
            do
            {
                // Reached only when more is to come: a message that just fills the buffer ends the
                // loop without enlarging it.
                if (length == buffer.Length) buffer = Enlarge(buffer, id);
                part = await client.ReceiveAsync(buffer.AsMemory(length), token);
                length += part.Count;
                Interlocked.Add(ref _bytesReceived, part.Count);
            }
            while (!part.EndOfMessage && part.MessageType != WebSocketMessageType.Close);

            if (part.MessageType == WebSocketMessageType.Close)
            {
                _logger.Trace(() => $"Close received (id {id})");
                // Leaves the loop to answer the close below; neither callback hears of it.
                break;
            }
            LogSize(length);
            // The range makes a new array, so the receiver may keep it while the buffer is filled
            // again. The next read waits until the callback returns.
            _onData?.Invoke(buffer[..length]);
        }

        // After a cancelled read the socket is aborted and has no handshake left to make.
        if (client.State is WebSocketState.Open or WebSocketState.CloseReceived)
        {
            // A time limit of its own, as the connection's token may be cancelled already and the
            // other side may not answer.
            using var timeout = new CancellationTokenSource(CloseTimeout);
            await client.CloseAsync(WebSocketCloseStatus.NormalClosure, null, timeout.Token);
        }
    }

    byte[] Enlarge(byte[] buffer, int id)
    {
        if (buffer.Length >= ReceiveBufferMaxSize)
            throw new InvalidDataException($"Message being received exceeds size limit of {ReceiveBufferMaxSize}.");
        // Grows by a quarter, from 16384 to 20480 to 25600, and stops exactly at the limit. A
        // message that needs more fails above and ends the connection.
        Array.Resize(ref buffer, System.Math.Min(buffer.Length + buffer.Length / 4, ReceiveBufferMaxSize));
        _logger.Trace(() => $"Expanded receive buffer, now {buffer.Length} bytes (id {id})");
        return buffer;
    }

    void LogSize(int length)
    {
        if (length >= MessageSizeWarningThreshold)
            _logger.Warn(() => $"Received message is {length} bytes long.");
        else
            _logger.Trace(() => $"Received message is {length} bytes long.");
    }

    /// <summary>
    /// A semicolon would begin another cookie and a line break another header. The signs of Base64,
    /// such as + / and =, pass.
    /// </summary>
    static string Cookie(string name, string value) => value.AsSpan().IndexOfAny(";, \r\n") < 0
        ? $"{name}={value}"
        : throw new ArgumentException($"The token for {name} holds signs that no cookie can carry.");

    static string Describe(Exception exception) => $"{exception.Message} {exception.StackTrace}";
}
