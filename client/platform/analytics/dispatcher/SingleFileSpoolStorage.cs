/*
 * Keeps messages in a ring of fixed size inside one file, so that they outlive the program. Store
 * appends a record at TailPosition, Retrieve copies the oldest ones out from HeadPosition without
 * removing them, and Delete moves HeadPosition past them. A spooler such as MessageSpooler calls
 * Retrieve, sends, and then calls Delete with the same count. Both positions stand in eight bytes
 * behind the ring; Store and Delete write them, and the constructor reads them back and checks the
 * chain of records. One semaphore guards file and positions in these three calls.
 */
namespace Orlend.Sdk.Analytics.Client.Dispatcher;

using System.Buffers;
using System.Buffers.Binary;
using Microsoft.Win32.SafeHandles;

/// <summary>
/// A file of fixed size, written round and round. Behind the messages it says where the oldest begins and where the next one
/// will. What is stored is on the disk when the call comes back, even if the program dies with it.
/// </summary>
public sealed class SingleFileSpoolStorage : ISpoolStorage, IDisposable
{
    public const int DefaultSpoolFileSize = 1_000_000;

    /// <summary>Before each message stand its length and its id.</summary>
    const int RecordHeader = sizeof(int) + sizeof(long);
    const int Positions = 2 * sizeof(int);
    const int LockTimeoutMilliseconds = 1000;

    readonly SemaphoreSlim _lock = new(1);
    readonly string _path;
    readonly int _size;
    readonly TimeProvider _clock;
    readonly FileStream _file;
    /// <summary>
    /// The last id used, also by a message that found no room. After opening it comes from the
    /// newest record in the ring.
    /// </summary>
    long _highestId;

    /// <summary>A file that is no spool of this size is set aside as ".broken".</summary>
    public SingleFileSpoolStorage(string path, int spoolFileSize = DefaultSpoolFileSize, TimeProvider? clock = null)
    {
        (_path, _size, _clock) = (path, spoolFileSize, clock ?? TimeProvider.System);
        _file = Open();
        if (TryReadPositions()) return;
        _file.Dispose();
        File.Move(path, path + ".broken", overwrite: true);
        _file = Open();
        // TryReadPositions may have taken over both positions before a record further on proved
        // wrong.
        HeadPosition = TailPosition = 0;
    }

    /// <summary>Where the oldest message begins.</summary>
    public int HeadPosition { get; private set; }

    /// <summary>Where the next message will begin.</summary>
    public int TailPosition { get; private set; }

    SafeFileHandle Disk => _file.SafeFileHandle;

    /// <summary>
    /// With a size of 100, a head at 90 and a tail at 10 the gap is 90 - 10 = 80. With head and
    /// tail equal the ring is empty, and all 100 are free.
    /// </summary>
    int FreeSpace => HeadPosition - TailPosition + (TailPosition >= HeadPosition ? _size : 0);

    public long Store(ReadOnlySpan<byte> data)
    {
        if (data.Length > _size)
            throw new InvalidOperationException($"Data length {data.Length} bytes exceeds spool file size of {_size} bytes");
        TakeLock();
        try
        {
            // Ids rise even when the clock stands still or is set back: after 5000, a clock
            // showing 4990 gives 5001.
            _highestId = System.Math.Max(_highestId + 1, _clock.GetUtcNow().ToUnixTimeMilliseconds());
            // Were it filled to the last byte, it would look empty.
            if (FreeSpace <= data.Length + RecordHeader) return -1;
            Span<byte> header = stackalloc byte[RecordHeader];
            BinaryPrimitives.WriteInt32LittleEndian(header, data.Length);
            BinaryPrimitives.WriteInt64LittleEndian(header[sizeof(int)..], _highestId);
            // The record goes in before the new tail is written. If the program dies in between,
            // the old tail still stands in the file and the unfinished record is not seen.
            TailPosition = Write(Write(TailPosition, header), data);
            WritePositions();
            return _highestId;
        }
        finally
        {
            _lock.Release();
        }
    }

    public void Delete(int count)
    {
        TakeLock();
        try
        {
            // A count beyond what is held ends at the tail. With a size of 100, a record of 20
            // bytes at 90 moves the head to (90 + 12 + 20) % 100 = 22.
            for (; count > 0 && HeadPosition != TailPosition; count--) HeadPosition = (HeadPosition + RecordHeader + ReadHeader(HeadPosition).Length) % _size;
            WritePositions();
        }
        finally
        {
            _lock.Release();
        }
    }

    /// <summary>
    /// The buffers are rented from the pool, and it is for the caller to return them. Because Store
    /// moves the tail alone, a Delete of as many items takes away just these, though others came in
    /// meanwhile.
    /// </summary>
    public SpooledItemBatch Retrieve(int maxItems, ArrayPool<byte> pool)
    {
        TakeLock();
        try
        {
            List<(long Id, ArraySegment<byte> Data)> items = [];
            var position = HeadPosition;
            while (position != TailPosition && items.Count < maxItems)
            {
                var (length, id) = ReadHeader(position);
                var data = new ArraySegment<byte>(pool.Rent(length), 0, length);
                position = Read((position + RecordHeader) % _size, data);
                items.Add((id, data));
            }
            return new(items, position != TailPosition);
        }
        finally
        {
            _lock.Release();
        }
    }

    public void Dispose()
    {
        _file.Dispose();
        _lock.Dispose();
    }

    void TakeLock()
    {
        if (!_lock.Wait(LockTimeoutMilliseconds))
            throw new TimeoutException("Could not acquire file access lock for spool file " + Path.GetFileName(_path));
    }

    FileStream Open()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(_path)!);
        var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, Share = FileShare.None, BufferSize = 0 };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var file = new FileStream(_path, options);
        if (file.Length == 0) file.SetLength(_size + Positions);
        return file;
    }

    /// <summary>Follows the messages once from end to end: one wrong length would lead astray for ever.</summary>
    bool TryReadPositions()
    {
        if (_file.Length != _size + Positions)
        {
            Log.Warning($"File {_path} exists but has invalid size {_file.Length}, spool size {_size} requires file of {_size + Positions} bytes");
            return false;
        }
        Span<byte> positions = stackalloc byte[Positions];
        RandomAccess.Read(Disk, positions, _size);
        var (head, tail) = (BinaryPrimitives.ReadInt32LittleEndian(positions), BinaryPrimitives.ReadInt32LittleEndian(positions[sizeof(int)..]));
        if (head < 0 || head >= _size || tail < 0 || tail >= _size) return false;
        (HeadPosition, TailPosition) = (head, tail);

        // Counts down the bytes left before the tail. With a size of 100, head 90 and tail 22,
        // left is 32; a record of 20 bytes takes 12 + 20 and leaves 0. Each round takes at least
        // 12, so the loop ends.
        for (var left = (tail - head + _size) % _size; left > 0;)
        {
            var (length, id) = ReadHeader((tail - left + _size) % _size);
            if (length < 0 || length > left - RecordHeader) return false;
            (left, _highestId) = (left - RecordHeader - length, id);
        }
        return true;
    }

    void WritePositions()
    {
        Span<byte> positions = stackalloc byte[Positions];
        BinaryPrimitives.WriteInt32LittleEndian(positions, HeadPosition);
        BinaryPrimitives.WriteInt32LittleEndian(positions[sizeof(int)..], TailPosition);
        RandomAccess.Write(Disk, positions, _size);
        RandomAccess.FlushToDisk(Disk);
    }

    (int Length, long Id) ReadHeader(int position)
    {
        Span<byte> header = stackalloc byte[RecordHeader];
        Read(position, header);
        return (BinaryPrimitives.ReadInt32LittleEndian(header), BinaryPrimitives.ReadInt64LittleEndian(header[sizeof(int)..]));
    }

    /// <returns>The position behind it.</returns>
    int Read(int position, Span<byte> target)
    {
        // A header or message may run over the end: 12 bytes at 95 of 100 are 5 there and 7 from 0
        // on, and 7 comes back. Otherwise the second part is empty.
        var upToEnd = System.Math.Min(target.Length, _size - position);
        RandomAccess.Read(Disk, target[..upToEnd], position);
        RandomAccess.Read(Disk, target[upToEnd..], 0);
        return (position + target.Length) % _size;
    }

    /// <returns>The position behind it.</returns>
    int Write(int position, ReadOnlySpan<byte> data)
    {
        var upToEnd = System.Math.Min(data.Length, _size - position);
        RandomAccess.Write(Disk, data[..upToEnd], position);
        RandomAccess.Write(Disk, data[upToEnd..], 0);
        return (position + data.Length) % _size;
    }
}
