/*
 * Reads one character level, with its cost and its attack and health multipliers, from a JSON
 * record.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

public sealed class CharacterLevelDefinitionConverter : ContentConverter<CharacterLevelDefinition>
{
    protected override CharacterLevelDefinition Read(JsonReader reader, JsonSerializer serializer)
    {
        string? id = "", rawCost = "";
        // A level without these members gets multipliers of 0, not 1.
        FixedPoint attackMultiplier = 0, healthMultiplier = 0;
        var isKeyLevel = false;
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString(); break;
                // The cost is kept as text and not parsed here.
                case "RawCost": rawCost = reader.ReadAsString(); break;
                // ReadAsFixedPoint builds the number from its text, so a multiplier may be written
                // as a JSON number or a string.
                case "AttackMultiplier": attackMultiplier = reader.ReadAsFixedPoint(); break;
                case "HealthMultiplier": healthMultiplier = reader.ReadAsFixedPoint(); break;
                case "IsKeyLevel": isKeyLevel = reader.ReadRequiredBoolean(); break;
                default: reader.Skip(); break;
            }
        }
        return new CharacterLevelDefinition(id!, rawCost!, attackMultiplier, healthMultiplier, isKeyLevel);
    }
}
