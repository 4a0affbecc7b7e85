namespace Corvel.Service;

using Corvel.Content;

/// <summary>The documents that lie beside the program, by the paths under which devices ask for them.</summary>
public static class ShippedDocuments
{
    public static Dictionary<string, byte[]> Read() => Directory.EnumerateFileSystemEntries(ShippedContent.Folder)
        .SelectMany(document => ShippedContent.GetFolder(document) == document ? [document] : Directory.EnumerateDirectories(document))
        .ToDictionary(
            document => Path.GetRelativePath(ShippedContent.Folder, document).Replace('\\', '/'),
            document => Directory.Exists(document) ? DocumentFolder.Read(document) : File.ReadAllBytes(document));
}
