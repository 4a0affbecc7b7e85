namespace Orlend.Sdk.Pipeline;

using System.Diagnostics.CodeAnalysis;

/// <summary>What saves ask of the disk. Each step is whole when it comes back, whatever becomes of the program then.</summary>
public class SaveDisk
{
    /// <summary>Follows the name of a file until all of it is there.</summary>
    public const string Unfinished = ".new";

    public static byte[] Read(string file) => Disk.ReadPatiently(file, File.ReadAllBytes);

    public static bool TryRead(string file, [NotNullWhen(true)] out byte[]? data)
    {
        try
        {
            data = Read(file);
            return true;
        }
        catch (Exception exception) when (Disk.IsRefusal(exception))
        {
            Log.Warning($"A file of the save cannot be read: {exception.Message}");
            data = null;
            return false;
        }
    }

    public virtual void Write(string file, byte[] data)
    {
        using var stream = new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        try
        {
            stream.Write(data);
            stream.Flush(flushToDisk: true);
        }
        catch (IOException)
        {
            // Half a file takes the room in which the next one may still fit.
            stream.SetLength(0);
            throw;
        }
    }

    public virtual void Move(string file, string place) => Disk.ChangePatiently(file, _ => File.Move(file, place, overwrite: true));

    public virtual void Delete(string file) => Disk.ChangePatiently(file, File.Delete);
}
