/*
 * Reads the battle levels and their optional configurations into one container, leaving each
 * element to the serializer, which picks the converter for its type.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

public sealed class BattleDataContainerConverter : ContentConverter<BattleDataContainer>
{
    protected override BattleDataContainer Read(JsonReader reader, JsonSerializer serializer)
    {
        // Both lists start empty, so an absent member gives an empty list and not null. A member
        // that comes twice replaces the earlier list.
        List<BattleLevelDefinition> levels = [];
        List<BattleLevelOptionalConfigurations> configurations = [];
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                case "BattleLevelDefinition":
                    levels = reader.ReadList<BattleLevelDefinition>(serializer);
                    break;
                case "BattleLevelOptionalConfigurations":
                    configurations = reader.ReadList<BattleLevelOptionalConfigurations>(serializer);
                    break;
                default: reader.Skip(); break;
            }
        }
        return new BattleDataContainer(levels, configurations);
    }
}
