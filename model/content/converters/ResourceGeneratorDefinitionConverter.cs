/*
 * Reads a ResourceGeneratorDefinition out of JSON in one pass: each known member lands in a local,
 * and the object is made from the locals once the loop ends. Members may come in any order, and
 * when one is repeated the last value wins.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

public sealed class ResourceGeneratorDefinitionConverter : ContentConverter<ResourceGeneratorDefinition>
{
    protected override ResourceGeneratorDefinition? Read(JsonReader reader, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return null;
        // A string member absent from the JSON stays empty, while one written as null becomes
        // null, since ReadAsString returns null for it.
        string? id = "", name = "", upgradeCostItem = "", rewards0 = "", rewards1 = "", rewards2 = "";
        int level = 0, duration = 0, claimDelay = 0, time0 = 0, time1 = 0, time2 = 0;
        FixedPoint upgradeCostAmount = 0;
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString(); break;
                case "Name": name = reader.ReadAsString(); break;
                case "Level": level = reader.ReadInt32OrZero(); break;
                case "DurationInMinutes": duration = reader.ReadInt32OrZero(); break;
                case "ClaimDelayInSeconds": claimDelay = reader.ReadInt32OrZero(); break;
                case "UpgradeCostItem": upgradeCostItem = reader.ReadAsString(); break;
                case "UpgradeCostAmount": upgradeCostAmount = reader.ReadAsFixedPoint(); break;
                case "GeneratorRewards0": rewards0 = reader.ReadAsString(); break;
                case "Time0": time0 = reader.ReadInt32OrZero(); break;
                case "GeneratorRewards1": rewards1 = reader.ReadAsString(); break;
                case "Time1": time1 = reader.ReadInt32OrZero(); break;
                case "GeneratorRewards2": rewards2 = reader.ReadAsString(); break;
                case "Time2": time2 = reader.ReadInt32OrZero(); break;
                // Skip passes over the whole value, nested objects and arrays included, so that
                // names inside it are not taken for members here.
                default: reader.Skip(); break;
            }
        }
        // The ! marks only quiet the compiler: an Id or Name written as null goes into the object
        // as null.
        return new ResourceGeneratorDefinition
        {
            Id = id!,
            Name = name!,
            Level = level,
            DurationInMinutes = duration,
            ClaimDelayInSeconds = claimDelay,
            UpgradeCostItem = upgradeCostItem,
            UpgradeCostAmount = upgradeCostAmount,
            GeneratorRewards0 = rewards0,
            Time0 = time0,
            GeneratorRewards1 = rewards1,
            Time1 = time1,
            GeneratorRewards2 = rewards2,
            Time2 = time2,
        };
    }
}
