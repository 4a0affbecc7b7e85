namespace Corvel.Engine;

using System.Diagnostics.CodeAnalysis;
using System.Text.Json;

/// <summary>
/// Finds assets under names that tell their use and not their file: "UI_CharacterPortraits[Ada]" is the file heroes/Ada when the
/// book has the line "UI_CharacterPortraits[*]": "heroes/*". The first line that fits counts.
/// </summary>
public sealed class AddressBook : IAssetLocator
{
    public const string FileName = "addresses.json";

    readonly AssetFolder folder;
    readonly List<Line> lines = [];

    public AddressBook(AssetFolder folder)
    {
        this.folder = folder;
        Name = Path.Combine(folder.Name, FileName);
        if (!File.Exists(Name)) return;
        var pages = JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, string>>>(Disk.ReadPatiently(Name, File.ReadAllText))!;
        Read(pages, "Files", isPlaceholder: false);
        Read(pages, "Placeholders", isPlaceholder: true);
    }

    public string Name { get; }

    public bool Locate(string key, Type type, out IReadOnlyList<AssetLocation> locations)
    {
        locations = [];
        return TryResolve(key, out var file, out _) && folder.Locate(file, type, out locations);
    }

    /// <param name="isPlaceholder">Nobody has drawn this yet; the file stands in for it.</param>
    public bool TryResolve(string key, [NotNullWhen(true)] out string? file, out bool isPlaceholder)
    {
        foreach (var line in lines)
        {
            if (!line.TryMatch(key, out file)) continue;
            isPlaceholder = line.IsPlaceholder;
            return true;
        }
        (file, isPlaceholder) = (null, false);
        return false;
    }

    void Read(Dictionary<string, Dictionary<string, string>> pages, string page, bool isPlaceholder)
    {
        foreach (var (pattern, file) in pages.GetValueOrDefault(page, []))
            lines.Add(new(pattern, file, isPlaceholder));
    }

    sealed record Line(string Pattern, string File, bool IsPlaceholder)
    {
        readonly string before = Pattern.Split('*')[0];
        readonly string? after = Pattern.Split('*') is [_, var rest] ? rest : null;

        public bool TryMatch(string key, [NotNullWhen(true)] out string? file)
        {
            file = null;
            if (after is null)
                file = key == Pattern ? File : null;
            else if (key.Length > before.Length + after.Length && key.StartsWith(before, StringComparison.Ordinal) && key.EndsWith(after, StringComparison.Ordinal))
                file = File.Replace("*", key[before.Length..^after.Length]);
            return file is not null;
        }
    }
}
