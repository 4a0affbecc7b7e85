/*
 * Fills an adventure relic from its JSON record member by member, so their order is free and a
 * repeated member overwrites the earlier value.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

public sealed class AdventureRelicDefinitionConverter : ContentConverter<AdventureRelicDefinition>
{
    protected override AdventureRelicDefinition Read(JsonReader reader, JsonSerializer serializer)
    {
        var relic = new AdventureRelicDefinition();
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                case "Id": relic.Id = reader.ReadAsString()!; break;
                case "Name": relic.Name = reader.ReadAsString(); break;
                // Names must match in letter case. Enum.Parse throws on a null or an unknown name,
                // while an absent member leaves the property as constructed.
                case "RelicTier": relic.RelicTier = reader.ReadAsEnum<RelicTier>(); break;
                case "RelicType": relic.RelicType = reader.ReadAsEnum<RelicType>(); break;
                case "Condition": relic.Condition = reader.ReadAsString(); break;
                case "TargetValue": relic.TargetValue = reader.ReadAsString(); break;
                case "Expression": relic.Expression = reader.ReadAsString(); break;
                case "AbilityName": relic.AbilityName = reader.ReadAsString(); break;
                case "ArtAssetId": relic.ArtAssetId = reader.ReadAsString(); break;
                case "RelicNameLocalizationId": relic.RelicNameLocalizationId = reader.ReadAsString(); break;
                case "RelicDescriptionLocalizationId": relic.RelicDescriptionLocalizationId = reader.ReadAsString(); break;
                // From a property name, Skip moves to the value and passes over it with all its
                // children, so an Id nested in an unknown member cannot reach the cases above.
                default: reader.Skip(); break;
            }
        }
        return relic;
    }
}
