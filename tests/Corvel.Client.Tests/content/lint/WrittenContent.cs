/*
 * Holds the JSON files of all documents and pairs each written record with the object that the
 * game reads from it. The constructor reads the files at once, while game, records and items are
 * made on first use and then kept: Items needs Records, and Records needs Game. Rewrite therefore
 * has to come before any of them is touched. FindRefused validates the records if they can all be
 * read; otherwise it reads each one alone to find those that fail.
 */
namespace Corvel.Client.Tests.Content;

using System.Reflection;
using Newtonsoft.Json.Linq;

/// <summary>All documents as their authors wrote them, side by side with what the game makes of them.</summary>
sealed class WrittenContent
{
    /// <summary>
    /// The method is generic in the container type, which is known only at run time, so it is
    /// called by reflection. What it throws arrives wrapped, and FindRefused unwraps it with
    /// GetBaseException.
    /// </summary>
    static readonly MethodInfo s_read = typeof(GameContentDefinitionProvider).GetMethod(nameof(GameContentDefinitionProvider.DeserializeAndMerge))!;

    /// <summary>
    /// One entry for each file; several can belong to one document. Rewrite changes these JSON
    /// objects in place, and the game is loaded from the same ones.
    /// </summary>
    readonly List<(string Document, string Name, JObject Lists)> files = [];
    readonly Lazy<ContentManager> game;
    readonly Lazy<IReadOnlyList<ContentRecord>> records;
    readonly Lazy<IReadOnlyList<(ContentRecord, ItemAmountDefinition)>> items;

    public WrittenContent(string folder)
    {
        // Ordinal order keeps the records, and so the mistakes, in the same order on each machine.
        foreach (var document in Directory.EnumerateDirectories(folder).Order(StringComparer.Ordinal))
        {
            foreach (var file in DocumentFolder.Files(ShippedContent.GetFolder(document)))
                files.Add((Path.GetFileName(document), Path.GetRelativePath(folder, file), DocumentFolder.ReadFile(file)));
        }
        game = new(() => ShippedContent.Load(Documents));
        records = new(() => [.. files.GroupBy(file => file.Document).SelectMany(document => ReadRecords(document.Key, document))]);
        items = new(() => [.. FindItems()]);
    }

    /// <summary>What the game has loaded.</summary>
    public ContentManager Game => game.Value;

    /// <summary>
    /// Reading is all or nothing: one bad record makes this throw, and the Lazy throws the same
    /// exception again on later calls.
    /// </summary>
    public IReadOnlyList<ContentRecord> Records => records.Value;

    /// <summary>Whatever a record gives, or costs: that is less than nothing.</summary>
    public IReadOnlyList<(ContentRecord Record, ItemAmountDefinition Item)> Items => items.Value;

    /// <summary>
    /// The name of a list is the type name of its records, so callers can pass nameof. An unknown
    /// name gives an empty sequence.
    /// </summary>
    public IEnumerable<ContentRecord> this[string list] => Records.Where(record => record.List == list);

    /// <summary>
    /// Joins the files of a document into one, in the form in which the game loads it.
    /// </summary>
    IEnumerable<(string, byte[])> Documents =>
        files.GroupBy(file => file.Document).Select(parts => (parts.Key, DocumentFolder.Join(parts.Select(part => part.Lists))));

    /// <summary>The records that cannot be read or that refuse themselves. While there is one, the game takes nothing of its document.</summary>
    public IEnumerable<string> FindRefused() => Record.Exception(() => Records) is null
        ? from record in Records
          let fault = Record.Exception(() => record.Read.GetType().GetMethod(nameof(IValidData.ThrowIfInvalid))?.CreateDelegate<Action>(record.Read)())
          where fault is not null
          select record.Mistake($"it refuses itself: {fault.Message.TrimEnd('.')}", "Mend what it names")
        : from file in files
          from list in file.Lists.Properties()
          from JObject written in list.Value
          let alone = new JObject { [list.Name] = new JArray(written) }
          let fault = Record.Exception(() => ReadRecords(file.Document, [(file.Document, file.Name, alone)]).ToList())
          where fault is not null
          select $"{file.Name}, {list.Name} {written["Id"]}: it cannot be read: {fault.GetBaseException().Message}";

    /// <summary>
    /// Searches the written JSON at any depth, not the objects read from it, so rewards are found
    /// whatever their member is called. One text can name several items.
    /// </summary>
    IEnumerable<(ContentRecord, ItemAmountDefinition)> FindItems()
    {
        foreach (var record in Records)
            foreach (var value in record.Written.Descendants().OfType<JValue>())
                // Most texts name nothing, and the parser takes its time to say so.
                if (value.Value is string text && text.Contains('{') && InventoryParser.TryParseToItemDefinitions(text, out var items, allowProperties: true))
                    foreach (var item in items) yield return (record, item);
    }

    /// <summary>Writes something else into a record, or into a new one of the game data, before anybody has read it.</summary>
    public void Rewrite(string list, string id, string member, JToken value)
    {
        // Takes the first record with this id in the list, whichever file holds it, and makes a
        // new one if there is none. The member may be a path to a nested value that exists; a
        // missing one is added at the top of the record under the name as given.
        var record = files.SelectMany(file => file.Lists[list] ?? new JArray()).FirstOrDefault(record => (string?)record["Id"] == id) ?? Add(list, id);
        if (record.SelectToken(member) is { } old)
            old.Replace(value);
        else
            record[member] = value;
    }

    /// <summary>
    /// The array holds this very object, not a copy, so what Rewrite sets on it afterwards is in
    /// the file too.
    /// </summary>
    JObject Add(string list, string id)
    {
        var record = new JObject { ["Id"] = id };
        files.Add(("JsonGameData", "new", new() { [list] = new JArray(record) }));
        return record;
    }

    /// <summary>
    /// Reads the parts as one document and then goes back over the written records to find the
    /// partner of each. The pairing is a deferred query, so a record without a partner throws only
    /// when the result is walked; FindRefused calls ToList for that reason.
    /// </summary>
    IEnumerable<ContentRecord> ReadRecords(string name, IEnumerable<(string Document, string Name, JObject Lists)> parts)
    {
        if (name == "NewsItem") return ReadNews(parts);
        var container = GameContentDefinitionProvider.ContentContainers.First(row => row.Value.ContentType == name).Key;
        var document = s_read.MakeGenericMethod(container).Invoke(null, [DocumentFolder.Join(parts.Select(part => part.Lists)), Game]);
        // The key is type name and id together, because two lists may use the same id. The same id
        // twice in one list throws here.
        var read = ContentTables.In(container)
            .SelectMany(table => (IEnumerable<IGameDataEntry>?)table.GetValue(document) ?? [])
            .ToDictionary(record => (record.GetType().Name, record.Id));
        return from part in parts
               from list in part.Lists.Properties()
               from JObject written in list.Value
               select new ContentRecord(part.Name, list.Name, written, read[(list.Name, (string)written["Id"]!)]);
    }

    /// <summary>News are no container: each language has one list of them.</summary>
    IEnumerable<ContentRecord> ReadNews(IEnumerable<(string Document, string Name, JObject Lists)> parts)
    {
        // Only the English list is read, so each written item needs its id there.
        var news = Game.GetNews(CorvelLanguageCode.en_US).ToDictionary(news => news.Id);
        return from part in parts
               from JObject written in part.Lists[DocumentFolder.WholeFile]!
               select new ContentRecord(part.Name, nameof(NewsDefinition), written, news[(string)written["Id"]!]);
    }
}
