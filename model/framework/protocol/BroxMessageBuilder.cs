namespace Brox.Sdk;

using System.Buffers;
using System.Buffers.Binary;
using System.Text;

/// <summary>
/// Writes one frame: a header byte 0, the length of the rest, and the fields one after another, little-endian.
/// Dispose it after the frame was copied or sent.
/// </summary>
public sealed class BroxMessageBuilder : IDisposable
{
    const int CommandSize = 1024 * 1024;
    const int CommandResponseSize = 5 * CommandSize;
    const int LengthSize = sizeof(int);
    const int FirstBufferSize = 1024;

    static readonly byte[] CommandHeader = [0];
    static readonly byte[] ZeroHeader = [0];
    static readonly UTF8Encoding Encoding = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);
    static readonly ArrayPool<byte> Pool = ArrayPool<byte>.Shared;

    readonly int _headerSize;
    readonly int _maxSize;
    byte[] _buffer;
    int _offset;

    public BroxMessageBuilder(byte[] header, int maxSize)
    {
        if (header.Length > maxSize) throw new ArgumentException("Message header size exceeds maximum message size");
        _maxSize = maxSize;
        _headerSize = header.Length;
        _buffer = Pool.Rent(Math.Max(header.Length + LengthSize, Math.Min(maxSize, FirstBufferSize)));
        header.CopyTo(_buffer, 0);
        _offset = header.Length + LengthSize;
    }

    /// <summary>A request to the service, at most 1 MiB long.</summary>
    public static BroxMessageBuilder Command() => new(CommandHeader, CommandSize);

    /// <summary>Framed data that is kept or carried inside something else.</summary>
    public static BroxMessageBuilder Package(int size) => new(ZeroHeader, size);

    /// <summary>A message to the client, at most 5 MiB long.</summary>
    public static BroxMessageBuilder CommandResponse(long sequence) => new BroxMessageBuilder(ZeroHeader, CommandResponseSize).Write(sequence);

    public static BroxMessageBuilder CommandResponse(long sequence, ArraySegment<byte> response) =>
        CommandResponse(sequence).WriteRaw(response.Array!, response.Offset, response.Count);

    public BroxMessageBuilder Write(byte value)
    {
        Take(1)[0] = value;
        return this;
    }

    public BroxMessageBuilder Write(bool value) => Write((byte)(value ? 1 : 0));

    public BroxMessageBuilder Write(short value)
    {
        BinaryPrimitives.WriteInt16LittleEndian(Take(sizeof(short)), value);
        return this;
    }

    public BroxMessageBuilder Write(ushort value) => Write(unchecked((short)value));

    public BroxMessageBuilder Write(int value)
    {
        BinaryPrimitives.WriteInt32LittleEndian(Take(sizeof(int)), value);
        return this;
    }

    public BroxMessageBuilder Write(uint value) => Write(unchecked((int)value));

    public BroxMessageBuilder Write(long value)
    {
        BinaryPrimitives.WriteInt64LittleEndian(Take(sizeof(long)), value);
        return this;
    }

    public BroxMessageBuilder Write(ulong value) => Write(unchecked((long)value));

    public BroxMessageBuilder Write(Guid value)
    {
        value.TryWriteBytes(Take(16));
        return this;
    }

    public BroxMessageBuilder Write(byte[] value) => Write(value, 0, value.Length);

    public BroxMessageBuilder Write(byte[] value, int index, int count) => Write(count).WriteRaw(value, index, count);

    /// <summary>Writes the bytes without their length: the reader must know it.</summary>
    public BroxMessageBuilder WriteRaw(byte[] value, int index, int count)
    {
        value.AsSpan(index, count).CopyTo(Take(count));
        return this;
    }

    public BroxMessageBuilder Write(string value)
    {
        var length = Encoding.GetByteCount(value);
        Write(length);
        Encoding.GetBytes(value, Take(length));
        return this;
    }

    public BroxMessageBuilder Write(string[] value)
    {
        Write(value.Length);
        foreach (var text in value)
            Write(text);
        return this;
    }

    public BroxMessageBuilder Write(Dictionary<string, string> value)
    {
        Write(checked((ushort)value.Count));
        foreach (var (key, text) in value)
            Write(key).Write(text);
        return this;
    }

    /// <summary>The finished frame, as a view that lives until this builder is disposed.</summary>
    public ArraySegment<byte> Build()
    {
        BinaryPrimitives.WriteInt32LittleEndian(_buffer.AsSpan(_headerSize), _offset - _headerSize - LengthSize);
        return new(_buffer, 0, _offset);
    }

    public byte[] BuildCopy() => Build().ToArray();

    public void Dispose()
    {
        if (_buffer.Length > 0) Pool.Return(_buffer);
        _buffer = [];
    }

    Span<byte> Take(int count)
    {
        var end = checked(_offset + count);
        if (end > _maxSize) throw new InvalidOperationException($"The message is longer than {_maxSize} bytes.");
        if (end > _buffer.Length) Grow(end);
        var space = _buffer.AsSpan(_offset, count);
        _offset = end;
        return space;
    }

    void Grow(int needed)
    {
        var larger = Pool.Rent(Math.Max(needed, Math.Min(_maxSize, _buffer.Length * 2)));
        _buffer.AsSpan(0, _offset).CopyTo(larger);
        Pool.Return(_buffer);
        _buffer = larger;
    }
}
