namespace MapKit;

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

/// <summary>Writes everything that follows from the drawings: the stages, and the fair that comes four times a year.</summary>
public static class MoorWriter
{
    const string Fair = "FoggyFair";
    const int FirstFairYear = 2027;
    const int LastFairYear = 2031;

    /// <summary>Each file with its text.</summary>
    public static IEnumerable<(string Name, string Text)> WriteAll()
    {
        foreach (var drawing in StageDrawing.ReadAll())
        {
            if (drawing.Id == Fair)
            {
                yield return (GetFileName(drawing), Format(WriteFairs(drawing)));
                continue;
            }
            var writer = new StageWriter(drawing);
            var lists = new JObject { ["AdventureStageDefinition"] = new JArray(writer.Write()) };
            if (writer.WritePuzzle() is { } puzzle) lists["AdventurePuzzleDefinition"] = new JArray(puzzle);
            yield return (GetFileName(drawing), Format(lists));
        }
        yield return ("tileset.json", Format(new JObject
        {
            ["AdventureBackgroundTilesetDefinition"] = new JArray(new JObject
            {
                ["Id"] = "Moor", ["TileAssetKeys"] = new JArray(Looks.GroundNames.Select(name => $"tiles/{name}")),
            }),
        }));
    }

    /// <summary>A stage names the day on which its second half opens, so every fair has a copy of its own.</summary>
    static JObject WriteFairs(StageDrawing drawing)
    {
        var lists = new JObject();
        for (var year = FirstFairYear; year <= LastFairYear; year++)
        {
            foreach (var month in new[] { 3, 6, 9, 12 })
            {
                var start = new DateTimeOffset(year, month, 1, 8, 0, 0, TimeSpan.Zero);
                var suffix = $"_{year}{month:00}";
                var campaignId = "ECampaign" + suffix;
                Add("EventCampaignDefinition", new JObject
                {
                    ["Id"] = Fair + suffix,
                    ["CampaignDefinitionId"] = campaignId,
                    ["StartDate"] = start.ToUnixTimeMilliseconds(),
                    ["EndDate"] = start.AddDays(14).ToUnixTimeMilliseconds(),
                    ["TargetCampaignRequirement"] = "CampaignBread",
                });
                Add("CampaignDefinition", new JObject
                {
                    ["Id"] = campaignId,
                    ["CampaignUnlocked"] = true,
                    ["CampaignNameLocalizationId"] = $"Adventure.{Fair}.Name",
                    ["CampaignDescriptionLocalizationId"] = $"Adventure.{Fair}.Description",
                    ["AdventureMapDefinitionId"] = campaignId,
                    ["BookCoverId"] = $"covers/{Fair}",
                    ["CompletionReward"] = "Currency{Diamonds(60),EventToken(20)}",
                    ["FogClearArea"] = "Large",
                });
                Add("AdventureMapDefinition", new JObject { ["Id"] = campaignId, ["StageIds"] = new JArray(Fair + suffix) });
                Add("AdventureScheduledUnlockDefinition", new JObject
                {
                    ["Id"] = Fair + suffix, ["UnlockDate"] = start.AddDays(3).ToUnixTimeMilliseconds(),
                });
                Add("AdventureStageDefinition", new StageWriter(drawing, suffix).Write());
                Add("AdventureStageEffectsDefinition", new JObject
                {
                    ["Id"] = Fair + suffix,
                    ["StageId"] = Fair + suffix,
                    ["OverlayEffects"] = new JArray(new JObject { ["EffectPrefabPath"] = "moor/weather/Sparks" }),
                    ["DecorationEffects"] = new JArray(),
                    ["LiquidAreas"] = new JArray(),
                });
            }
        }
        return lists;

        void Add(string list, JObject record)
        {
            if (lists[list] is not JArray records) lists[list] = records = [];
            records.Add(record);
        }
    }

    static string GetFileName(StageDrawing drawing) => drawing.Id + ".json";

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
