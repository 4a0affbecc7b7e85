namespace Brox.Sdk;

using System.Buffers.Binary;
using System.Text;

/// <summary>
/// Reads one frame in place. Nothing that a frame says of its own size is believed beyond the bytes that are there.
/// </summary>
public sealed class BroxMessageReader
{
    const string TooLong = "Failed to read object. Size of an object exceeds size of remaining payload";
    const int SmallestString = sizeof(int);

    static readonly UTF8Encoding Encoding = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    readonly byte[] _message;
    readonly int _offset;
    readonly int _headerSize;
    readonly int _end;
    int _readOffset;

    public BroxMessageReader(byte[] message) : this(message, 0, 1)
    {
    }

    public BroxMessageReader(ArraySegment<byte> message) : this(message.Array!, message.Offset, 1)
    {
    }

    /// <summary>Without a header the whole array is the payload.</summary>
    public BroxMessageReader(byte[] message, int offset, int headerSize)
    {
        ArgumentNullException.ThrowIfNull(message);
        _message = message;
        _offset = offset;
        _headerSize = headerSize;
        if (headerSize == 0 || message.Length <= 3)
        {
            _end = message.Length;
            return;
        }

        _end = message.Length;
        _readOffset = offset + headerSize;
        var length = ReadInt32();
        if (length < 0 || length > message.Length - _readOffset)
            throw new FormatException("The message says that it is longer than what was received.");
        _end = _readOffset + length;
    }

    public ArraySegment<byte> Header => new(_message, _offset, _headerSize);

    public byte[] GetRaw => _message;

    public bool HasMoreData => _readOffset < _end;

    /// <summary>Gives a reader over the frame that begins behind this one in the same array, if there is one.</summary>
    public bool TryReadNextMessage(out BroxMessageReader? reader)
    {
        reader = _end < _message.Length ? new(_message, _end, 1) : null;
        return reader != null;
    }

    public byte ReadByte() => Take(1)[0];

    public bool ReadBool() => ReadByte() != 0;

    public short ReadInt16() => BinaryPrimitives.ReadInt16LittleEndian(Take(sizeof(short)));

    public ushort ReadUInt16() => BinaryPrimitives.ReadUInt16LittleEndian(Take(sizeof(ushort)));

    public int ReadInt32() => BinaryPrimitives.ReadInt32LittleEndian(Take(sizeof(int)));

    public uint ReadUInt32() => BinaryPrimitives.ReadUInt32LittleEndian(Take(sizeof(uint)));

    public long ReadInt64() => BinaryPrimitives.ReadInt64LittleEndian(Take(sizeof(long)));

    public ulong ReadUInt64() => BinaryPrimitives.ReadUInt64LittleEndian(Take(sizeof(ulong)));

    public Guid ReadGuid() => new(Take(16));

    /// <summary>Reads a text; at the end of the frame an empty one, since optional texts are just left out.</summary>
    public string ReadString() => Encoding.GetString(ReadBytes());

    public string[] ReadStringArray()
    {
        var count = ReadInt32();
        if (count < 0 || count > (_end - _readOffset) / SmallestString) throw new FormatException(TooLong);
        var texts = new string[count];
        for (var i = 0; i < count; i++)
            texts[i] = ReadString();
        return texts;
    }

    public Dictionary<string, string> ReadDictionary()
    {
        int count = ReadUInt16();
        if (count > (_end - _readOffset) / (2 * SmallestString)) throw new FormatException(TooLong);
        var entries = new Dictionary<string, string>(count);
        for (var i = 0; i < count; i++)
            entries.Add(ReadString(), ReadString());
        return entries;
    }

    /// <summary>A view of the bytes inside the frame; empty at its end.</summary>
    public ArraySegment<byte> ReadBytes()
    {
        if (!HasMoreData) return new(_message, _end, 0);
        var length = ReadInt32();
        if (length < 0 || length > _end - _readOffset) throw new FormatException(TooLong);
        var bytes = new ArraySegment<byte>(_message, _readOffset, length);
        _readOffset += length;
        return bytes;
    }

    public byte[] ReadBytesCopy() => ReadBytes().ToArray();

    /// <summary>Reads bytes that were written without their length.</summary>
    public byte[] ReadBytesCopy(int count) => Take(count).ToArray();

    public TextReader ReadStream()
    {
        var bytes = ReadBytes();
        return new StreamReader(new MemoryStream(bytes.Array!, bytes.Offset, bytes.Count), Encoding);
    }

    ReadOnlySpan<byte> Take(int count)
    {
        if (count < 0 || count > _end - _readOffset) throw new FormatException(TooLong);
        var bytes = _message.AsSpan(_readOffset, count);
        _readOffset += count;
        return bytes;
    }
}
