/*
 * Turns a file of translations into a flat list of texts and back, in three layouts: keys straight
 * in the root object, records of Id and Text, and news with several texts each. Read tells them
 * apart by depth and member names, Write by the path. The comments carry data: those above a text
 * become its Source or, behind the mark, its Former, so both directions must agree on the mark and
 * on how texts are escaped.
 */
namespace Corvel.Tests;

using System.Text;
using Newtonsoft.Json;

/// <summary>
/// Reads and writes the texts of one file. Above each translation stands, as a comment, the English text that it was made from: a
/// place where translators look and the game does not.
/// </summary>
public static class TextFile
{
    public const string FormerMark = "OLD: ";

    const string Early = "embedded.jsonc", News = "NewsItem";

    static readonly string[] s_newsTexts = ["Title", "Subtitle", "Content", "ExternalLinkText"];

    public static List<TranslatedText> Read(string file)
    {
        // Otherwise a text that looks like a date would arrive as a date token and be passed over.
        using var reader = new JsonTextReader(File.OpenText(file)) { DateParseHandling = DateParseHandling.None };
        var (texts, comments) = (new List<TranslatedText>(), new List<string>());
        // An Id holds for the texts that follow, so it must stand before them in its record.
        var (id, member) = ("", "");
        while (Next())
        {
            if (reader.TokenType == JsonToken.Comment) comments.Add(((string)reader.Value!).Trim());
            if (reader.TokenType == JsonToken.PropertyName) member = (string)reader.Value!;
            if (reader.TokenType != JsonToken.String) continue;
            var text = (string)reader.Value!;
            // The texts that come with the program stand by their keys, without records around them.
            if (reader.Depth == 1) Add(member, text);
            else if (member == "Id") id = text;
            else if (member == "Text") Add(id, text);
            else if (s_newsTexts.Contains(member)) Add($"{id}.{member}", text);
        }
        return texts;

        bool Next()
        {
            try
            {
                return reader.Read();
            }
            catch (JsonReaderException mistake)
            {
                throw new InvalidDataException($"{file}: {mistake.Message}", mistake);
            }
        }

        void Add(string key, string text)
        {
            // The last comment without the mark becomes the Source, which is null when there is
            // none.
            texts.Add(new(key, text, comments.FindLast(line => !line.StartsWith(FormerMark, StringComparison.Ordinal)),
                [.. comments.Where(line => line.StartsWith(FormerMark, StringComparison.Ordinal)).Select(line => line[FormerMark.Length..])]));
            // Comments wait for the next text that is added, so those above a whole record reach
            // its Text past the Id.
            comments.Clear();
        }
    }

    public static void Write(string file, IReadOnlyList<TranslatedText> texts)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // The third part from the end is the document: content/NewsItem/de-DE/a.json gives
        // NewsItem.
        File.WriteAllText(file, Path.GetFileName(file) == Early ? WriteEarly(texts) : file.Split(Path.DirectorySeparatorChar)[^3] == News ? WriteNews(texts) : WriteRecords(texts));
    }

    /// <summary>As it stands in a file, between its quotation marks.</summary>
    public static string Escape(string text) => Quote(text)[1..^1].Trim();

    static string WriteEarly(IEnumerable<TranslatedText> texts) =>
        $"{{\n{string.Join(",\n", texts.Select(text => $"{Comments(text, "  ")}  {Quote(text.Key)}: {Quote(text.Text)}"))}\n}}\n";

    static string WriteRecords(IEnumerable<TranslatedText> texts) =>
        $"{{\n  \"LocalizationItem\": [\n{string.Join(",\n", texts.Select(text => $"{Comments(text, "    ")}    {{\"Id\": {Quote(text.Key)}, \"Text\": {Quote(text.Text)}}}"))}\n  ]\n}}\n";

    /// <summary>
    /// The key n1.Title becomes member Title of record n1. Cutting at the last dot lets an Id hold
    /// dots itself.
    /// </summary>
    static string WriteNews(IEnumerable<TranslatedText> texts) => $"[\n{string.Join(",\n", texts.GroupBy(text => text.Key[..text.Key.LastIndexOf('.')]).Select(news =>
        $"  {{\n    \"Id\": {Quote(news.Key)},\n{string.Join(",\n", news.Select(text => $"{Comments(text, "    ")}    {Quote(text.Key[(news.Key.Length + 1)..])}: {Quote(text.Text)}"))}\n  }}"))}\n]\n";

    /// <summary>
    /// Source and Former go out as they are, so they must come escaped: a bare line break would end
    /// the comment and spoil the file.
    /// </summary>
    static string Comments(TranslatedText text, string indent)
    {
        var lines = new StringBuilder();
        foreach (var former in text.Former) lines.Append(indent).Append("// ").Append(FormerMark).Append(former).Append('\n');
        return lines.Append(indent).Append("// ").Append(text.Source).Append('\n').ToString();
    }

    static string Quote(string text) => JsonConvert.ToString(text);
}
