namespace MapKit;

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

/// <summary>Writes everything that follows from the drawings: the stages, and the fairs, each of which comes four times a year.</summary>
public static class MoorWriter
{
    const int FirstFairYear = 2027;
    const int LastFairYear = 2031;

    /// <summary>Together with the festivals no month is left without something.</summary>
    static readonly (string Id, int[] Months, string Reward)[] s_fairs =
    [
        ("FoggyFair", [3, 6, 9, 12], "Currency{Diamonds(60),EventToken(20)}"),
        ("JumbleSale", [2, 4, 7, 10], "Currency{Diamonds(40),EventToken(15)}"),
    ];

    /// <summary>Each file with its text.</summary>
    public static IEnumerable<(string Name, string Text)> WriteAll()
    {
        var drawings = StageDrawing.ReadAll().ToLookup(drawing => s_fairs.Any(fair => fair.Id == drawing.Id));
        foreach (var drawing in drawings[false])
        {
            var writer = new StageWriter(drawing);
            var lists = new JObject { ["AdventureStageDefinition"] = new JArray(writer.Write()) };
            if (writer.WritePuzzle() is { } puzzle) lists["AdventurePuzzleDefinition"] = new JArray(puzzle);
            yield return (drawing.Id + ".json", Format(lists));
        }
        yield return ("fairs.json", Format(WriteFairs([.. drawings[true]])));
        yield return ("tileset.json", Format(new JObject
        {
            ["AdventureBackgroundTilesetDefinition"] = new JArray(new JObject
            {
                ["Id"] = "Moor", ["TileAssetKeys"] = new JArray(Looks.GroundNames.Select(name => $"tiles/{name}")),
            }),
        }));
    }

    /// <summary>By date. A stage may name the day on which its second half opens, so every fair has a copy of its own.</summary>
    static JObject WriteFairs(IReadOnlyList<StageDrawing> drawings)
    {
        var lists = new JObject();
        for (var (year, month) = (FirstFairYear, 1); year <= LastFairYear; (year, month) = month < 12 ? (year, month + 1) : (year + 1, 1))
        {
            var (fair, _, reward) = s_fairs.FirstOrDefault(fair => fair.Months.Contains(month));
            if (fair is null) continue;
            var drawing = drawings.First(drawing => drawing.Id == fair);
            var start = new DateTimeOffset(year, month, 1, 8, 0, 0, TimeSpan.Zero);
            var suffix = $"_{year}{month:00}";
            var campaignId = "ECampaign" + suffix;
            Add("EventCampaignDefinition", new JObject
            {
                ["Id"] = fair + suffix,
                ["CampaignDefinitionId"] = campaignId,
                ["StartDate"] = start.ToUnixTimeMilliseconds(),
                ["EndDate"] = start.AddDays(14).ToUnixTimeMilliseconds(),
                ["TargetCampaignRequirement"] = "CampaignBread",
            });
            Add("CampaignDefinition", new JObject
            {
                ["Id"] = campaignId,
                ["CampaignUnlocked"] = true,
                ["CampaignNameLocalizationId"] = $"Adventure.{fair}.Name",
                ["CampaignDescriptionLocalizationId"] = $"Adventure.{fair}.Description",
                ["AdventureMapDefinitionId"] = campaignId,
                ["BookCoverId"] = $"covers/{fair}",
                ["CompletionReward"] = reward,
                ["FogClearArea"] = "Large",
            });
            Add("AdventureMapDefinition", new JObject { ["Id"] = campaignId, ["StageIds"] = new JArray(fair + suffix) });
            if (drawing.Places.Any(place => place.FindStep("AreaScheduledUnlock") is not null))
                Add("AdventureScheduledUnlockDefinition", new JObject { ["Id"] = fair + suffix, ["UnlockDate"] = start.AddDays(3).ToUnixTimeMilliseconds() });
            Add("AdventureStageDefinition", new StageWriter(drawing, suffix).Write());
            Add("AdventureStageEffectsDefinition", new JObject
            {
                ["Id"] = fair + suffix,
                ["StageId"] = fair + suffix,
                ["OverlayEffects"] = new JArray(new JObject { ["EffectPrefabPath"] = "moor/weather/Sparks" }),
                ["DecorationEffects"] = new JArray(),
                ["LiquidAreas"] = new JArray(),
            });
        }
        return lists;

        void Add(string list, JObject record)
        {
            if (lists[list] is not JArray records) lists[list] = records = [];
            records.Add(record);
        }
    }

    /// <summary>One member of a record on each line, so that a change to a map shows where it is.</summary>
    static string Format(JObject lists)
    {
        var text = new StringWriter { NewLine = "\n" };
        text.WriteLine("{");
        text.WriteLine(string.Join(",\n", lists.Properties().Select(list =>
            $"  \"{list.Name}\": [\n{string.Join(",\n", list.Value.Cast<JObject>().Select(FormatRecord))}\n  ]")));
        text.WriteLine("}");
        return text.ToString();
    }

    static string FormatRecord(JObject record) =>
        $"    {{\n{string.Join(",\n", record.Properties().Select(member => "      " + member.ToString(Formatting.None)))}\n    }}";
}
