namespace Corvel.Engine;

/// <summary>Lets one program at a time work in a folder. The lock goes with its process, however that ends.</summary>
public sealed class FolderLock : IDisposable
{
    const string FileName = "in-use";

    /// <summary>How Linux, macOS and Windows say that somebody else has the file.</summary>
    static readonly int[] Busy = [11, 35, unchecked((int)0x80070020)];

    readonly FileStream? file;

    FolderLock(FileStream? file) => this.file = file;

    /// <summary>None when another program works there. A folder that cannot be written keeps nobody out.</summary>
    public static FolderLock? Take(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new(new(Path.Combine(folder, FileName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException exception) when (Busy.Contains(exception.HResult))
        {
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return new(null);
        }
    }

    public void Dispose() => file?.Dispose();
}
