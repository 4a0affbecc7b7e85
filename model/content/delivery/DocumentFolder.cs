namespace Orlend.Sdk.ModelFramework;

using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

/// <summary>
/// Reads a document that its authors keep in several files: the records that they list under one name become one list,
/// in the order of the files' names. A file can also be a list of its own; then the whole document is one.
/// </summary>
public static class DocumentFolder
{
    /// <summary>The name under which <see cref="ReadFile"/> returns a file that is a list.</summary>
    public const string WholeFile = "";

    /// <summary>The documents of this program's earlier reads, by what their files said. Nobody may change them.</summary>
    static readonly ConcurrentDictionary<string, byte[]> Known = [];

    public static byte[] Read(string folder)
    {
        var files = Files(folder).Select(file => (Name: file, Bytes: File.ReadAllBytes(file))).ToList();
        var digest = Convert.ToHexString(SHA256.HashData([.. files.SelectMany(file => SHA256.HashData(file.Bytes))]));
        return Known.TryGetValue(digest, out var known) ? known : Known[digest] = JoinAsWritten(files.Select(file => file.Bytes)) ?? Join(files.Select(file => Parse(file.Name, file.Bytes)));
    }

    /// <summary>Makes one document of the lists of several files.</summary>
    public static byte[] Join(IEnumerable<JObject> files)
    {
        var document = new JObject();
        foreach (var list in files.SelectMany(file => file.Properties()))
            Append(document, list.Name, (JArray)list.Value);
        return Encoding.UTF8.GetBytes(document[WholeFile] is { } only ? string.Concat(only.Select(record => record.ToString(Formatting.None))) : document.ToString(Formatting.None));
    }

    /// <summary>The same without a look into the records. None where a file is not written as it should be.</summary>
    static byte[]? JoinAsWritten(IEnumerable<byte[]> files)
    {
        var lists = new OrderedDictionary<string, List<ReadOnlyMemory<byte>>>();
        try
        {
            foreach (var file in files)
            {
                var reader = new Utf8JsonReader(file);
                reader.Read();
                if (reader.TokenType == JsonTokenType.StartArray)
                {
                    TakeRecords(WholeFile, file, ref reader);
                    continue;
                }
                while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
                {
                    var list = reader.GetString()!;
                    reader.Read();
                    if (reader.TokenType != JsonTokenType.StartArray) return null;
                    TakeRecords(list, file, ref reader);
                }
            }
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }

        var document = new MemoryStream();
        if (lists.TryGetValue(WholeFile, out var only))
        {
            foreach (var record in only) document.Write(record.Span);
            return document.ToArray();
        }
        document.Write("{"u8);
        foreach (var (place, (list, records)) in lists.Index())
        {
            if (place > 0) document.Write(","u8);
            document.Write(Encoding.UTF8.GetBytes(JsonConvert.ToString(list)));
            document.Write(":["u8);
            foreach (var (index, record) in records.Index())
            {
                if (index > 0) document.Write(","u8);
                document.Write(record.Span);
            }
            document.Write("]"u8);
        }
        document.Write("}"u8);
        return document.ToArray();

        void TakeRecords(string list, byte[] file, ref Utf8JsonReader reader)
        {
            if (!lists.TryGetValue(list, out var records)) lists[list] = records = [];
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            {
                var start = (int)reader.TokenStartIndex;
                reader.Skip();
                records.Add(file.AsMemory(start..(int)reader.BytesConsumed));
            }
        }
    }

    public static IEnumerable<string> Files(string folder) =>
        Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal);

    /// <summary>The lists of one file. A mistake in writing is told with the file and its line.</summary>
    public static JObject ReadFile(string file) => Parse(file, File.ReadAllBytes(file));

    static JObject Parse(string file, byte[] bytes)
    {
        // Decimals stay as they were written; as binary numbers, small ones would gain an exponent.
        using var reader = new JsonTextReader(new StreamReader(new MemoryStream(bytes))) { FloatParseHandling = FloatParseHandling.Decimal, DateParseHandling = DateParseHandling.None };
        try
        {
            var written = JToken.Load(reader);
            return written as JObject ?? new JObject { [WholeFile] = written };
        }
        catch (JsonReaderException mistake)
        {
            throw new InvalidDataException($"{file}: {mistake.Message}", mistake);
        }
    }

    static void Append(JObject document, string list, JArray records)
    {
        if (document[list] is JArray earlier)
            earlier.Merge(records);
        else
            document[list] = records.DeepClone();
    }
}
