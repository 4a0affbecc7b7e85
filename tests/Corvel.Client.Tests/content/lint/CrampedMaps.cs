namespace Corvel.Client.Tests.Content;

using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;

/// <summary>Has each mission of a chapter a place on the map, and does the road to them come to an end?</summary>
sealed partial class CrampedMaps : IContentCheck
{
    static readonly string Assets = Path.Combine(AppContext.BaseDirectory, "assets");

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var missions = content["StoryMissionDefinition"].Select(record => (StoryMissionDefinition)record.Read).ToLookup(mission => mission.ChapterNumber);
        foreach (var record in content["StoryChapterDefinition"])
        {
            var chapter = (StoryChapterDefinition)record.Read;
            var parts = ReadParts($"map/{chapter.PrefabName}").ToList();
            var places = parts.Select(part => (string?)part.Attribute("name")).Where(name => name is not null && Place().IsMatch(name)).Distinct().Count();
            if (missions[chapter.ChapterNumber].Count() is var count && count > places)
                yield return record.Mistake($"it has {count} missions, and its map \"{chapter.PrefabName}\" has places for {places}", "Add nodes to the map, or begin another chapter");
            if (parts.Exists(part => float.Parse((string?)part.Attribute("meshEvenlySpacedPoints") ?? "1", CultureInfo.InvariantCulture) <= 0))
                yield return record.Mistake($"the road of its map \"{chapter.PrefabName}\" never ends: its points have no distance", "Give meshEvenlySpacedPoints a number above 0");
        }
    }

    /// <summary>The elements of a template, and of the one on which it is built.</summary>
    static IEnumerable<XElement> ReadParts(string address)
    {
        var root = XElement.Load(Path.Combine(Assets, address + ".xml"));
        return (string?)root.Attribute("template") is { } ground ? root.DescendantsAndSelf().Concat(ReadParts(ground)) : root.DescendantsAndSelf();
    }

    /// <summary>A road and the number on it; places that only bend the road have a letter at the end.</summary>
    [GeneratedRegex(@"^\d+_\d+$")]
    private static partial Regex Place();
}
