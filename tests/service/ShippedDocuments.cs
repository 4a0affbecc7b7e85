namespace Corvel.Service;

using System.Text;
using Corvel.Content;

/// <summary>The documents that lie beside the program, by the paths under which devices ask for them.</summary>
public static class ShippedDocuments
{
    /// <param name="more">A folder like that of the shipped content, whose records are added to it.</param>
    public static Dictionary<string, byte[]> Read(string? more = null) => Directory.EnumerateFileSystemEntries(ShippedContent.Folder)
        .SelectMany(document => ShippedContent.GetFolder(document) == document ? [document] : Directory.EnumerateDirectories(document))
        .Select(document => Path.GetRelativePath(ShippedContent.Folder, document))
        .ToDictionary(document => document.Replace('\\', '/'), document => Read(Path.Combine(ShippedContent.Folder, document), more is null ? null : Path.Combine(more, document)));

    static byte[] Read(string shipped, string? more)
    {
        if (!Directory.Exists(shipped)) return File.ReadAllBytes(shipped);
        IEnumerable<string> files = DocumentFolder.Files(shipped);
        return Directory.Exists(more) ? DocumentFolder.Join(files.Concat(DocumentFolder.Files(more)).Select(DocumentFolder.ReadFile)) : DocumentFolder.Read(shipped);
    }

    /// <summary>Some records name the place where the service's files lie, which differs from run to run.</summary>
    public static void Replace(this Dictionary<string, byte[]> documents, string document, string mark, string text) =>
        documents[document] = Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(documents[document]).Replace(mark, text));
}
