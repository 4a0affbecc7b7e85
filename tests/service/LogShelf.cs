/*
 * Stores log uploads that arrive over HTTP, each as a file in one folder. ServiceHost hands Take
 * the requests for Path; Take checks the token, has ReadParts load the whole form into memory,
 * writes the content and reports title and place through tell. AddressBelow gives senders the
 * address with that same token in it.
 */
namespace Corvel.Service;

using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Net.Http.Headers;

/// <summary>Takes the logs that developers send from their windows, and keeps each in a file.</summary>
sealed class LogShelf(string folder, string token, Action<string> tell)
{
    public const string Path = "api/files.upload";

    /// <summary>Where files are sent, in one text: the channel and the token stand before the host.</summary>
    public string AddressBelow(string contentAddress) => contentAddress.Replace("://", $"://brenmoor:{token}@", StringComparison.Ordinal) + Path;

    public async Task Take(HttpContext context)
    {
        if (context.Request.Headers.Authorization != $"Bearer {token}")
        {
            // The status stays 200, so a sender learns of the refusal only from ok in the body.
            await context.Response.WriteAsync("""{"ok":false,"error":"invalid_auth"}""");
            return;
        }
        var parts = await ReadParts(context.Request);
        var title = System.Text.Encoding.UTF8.GetString(parts["title"]);
        // Without a filename, four characters of the title name the file: "#12ab log" gives
        // 12ab.txt. Such a title needs at least five characters.
        var name = parts.TryGetValue("filename", out var given) ? System.Text.Encoding.UTF8.GetString(given) : $"{title[1..5]}.txt";
        // Folders in the sent name are dropped, and an equal name overwrites the earlier file.
        var file = System.IO.Path.Combine(Directory.CreateDirectory(folder).FullName, System.IO.Path.GetFileName(name));
        await File.WriteAllBytesAsync(file, parts["content"]);
        tell($"{title} It is in {file}");
        await context.Response.WriteAsync("""{"ok":true}""");
    }

    static async Task<Dictionary<string, byte[]>> ReadParts(HttpRequest request)
    {
        var parts = new Dictionary<string, byte[]>();
        var reader = new MultipartReader(HeaderUtilities.RemoveQuotes(MediaTypeHeaderValue.Parse(request.ContentType).Boundary).Value!, request.Body);
        while (await reader.ReadNextSectionAsync() is { } section)
        {
            using var content = new MemoryStream();
            await section.Body.CopyToAsync(content);
            parts[HeaderUtilities.RemoveQuotes(ContentDispositionHeaderValue.Parse(section.ContentDisposition).Name).Value!] = content.ToArray();
        }
        return parts;
    }
}
