namespace Corvel.Engine;

/// <summary>A file that is being read as an asset.</summary>
/// <param name="Address">The address that was asked for, without the part.</param>
/// <param name="Part">What stands in the brackets of "sheet[part]"; none for the whole file.</param>
/// <param name="Path">How errors name the file.</param>
public sealed record AssetFile(string Address, string? Part, string Path, Func<Stream> Open)
{
    /// <summary>It did not come with the game, and nobody knows who made it.</summary>
    public bool IsFromOutside { get; init; }

    /// <summary>The last piece of the address.</summary>
    public string Name => Part ?? Address[(Address.LastIndexOf('/') + 1)..];

    public string Extension => System.IO.Path.GetExtension(Path);

    public byte[] ReadBytes()
    {
        using var stream = Open();
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    public string ReadText()
    {
        using var reader = new StreamReader(Open());
        return reader.ReadToEnd();
    }
}
