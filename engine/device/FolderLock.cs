namespace Corvel.Engine;

using System.Diagnostics;

/// <summary>Lets one program at a time work in a folder. The lock goes with its process, however that ends.</summary>
public sealed class FolderLock : IDisposable
{
    const string FileName = "in-use";
    const int PollMilliseconds = 20;

    readonly FileStream? file;

    FolderLock(FileStream? file) => this.file = file;

    /// <summary>None when another program works there. A folder that cannot be written keeps nobody out.</summary>
    /// <param name="patience">A program that is on its way out gets so long to let go.</param>
    /// <param name="isNeedless">Ends the wait as soon as it says yes.</param>
    public static FolderLock? Take(string folder, TimeSpan patience = default, Func<bool>? isNeedless = null)
    {
        var started = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                Directory.CreateDirectory(folder);
                return new(new(Path.Combine(folder, FileName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (IOException exception) when (Disk.IsHeld(exception))
            {
                if (Stopwatch.GetElapsedTime(started) >= patience || isNeedless?.Invoke() == true) return null;
                Thread.Sleep(PollMilliseconds);
            }
            catch (Exception exception) when (Disk.IsRefusal(exception))
            {
                return new(null);
            }
        }
    }

    public void Dispose() => file?.Dispose();
}
