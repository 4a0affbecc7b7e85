namespace Corvel.Client.Tests.Content;

using System.Reflection;
using System.Text.RegularExpressions;

/// <summary>Does every address lead to a file? What nobody has drawn yet needs a line among the placeholders.</summary>
sealed class MissingPictures : IContentCheck
{
    /// <summary>Addresses that the game makes out of shorter names.</summary>
    static readonly Regex s_composed = new("(ImagePath|PrefabPath|PrefabDefinition|GetIconDefinition)$", RegexOptions.CultureInvariant);

    static readonly string s_folder = Path.Combine(AppContext.BaseDirectory, "assets");

    readonly AddressBook book = new(new AssetFolder(s_folder));

    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from record in content.Records
        from member in record.Read.GetType().GetProperties()
        where member.GetCustomAttribute<AddressableAssetAttribute>() is not null || s_composed.IsMatch(member.Name)
        let address = (string?)member.GetValue(record.Read)
        where !string.IsNullOrEmpty(address) && !Exists(address)
        select record.Mistake($"nothing lies at {member.Name} \"{address}\"", $"Draw it, or give it a line in assets/{AddressBook.FileName}");

    /// <summary>Who leaves the book out names the file itself. What stands in brackets is a part of it.</summary>
    public bool Exists(string address) => HasFile((book.TryResolve(address, out var file, out _) ? file : address).Split('[')[0]);

    static bool HasFile(string file) => Path.GetDirectoryName(Path.Combine(s_folder, file)) is { } folder && Directory.Exists(folder)
        && Directory.EnumerateFiles(folder, Path.GetFileName(file) + ".*").Any();
}
