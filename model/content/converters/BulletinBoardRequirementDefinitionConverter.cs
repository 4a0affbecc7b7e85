/*
 * Reads one bulletin board requirement, giving null for a JSON null and otherwise a record built
 * from the collected members.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

public sealed class BulletinBoardRequirementDefinitionConverter : ContentConverter<BulletinBoardRequirementDefinition>
{
    protected override BulletinBoardRequirementDefinition? Read(JsonReader reader, JsonSerializer serializer)
    {
        // Checked first, because the loop would read past the null.
        if (reader.TokenType == JsonToken.Null) return null;
        string? id = "";
        var questLevel = 0;
        var characterCount = 0;
        List<Rarity>? rarities = null;
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString(); break;
                case "QuestLevel": questLevel = reader.ReadInt32OrZero(); break;
                case "CharacterCount": characterCount = reader.ReadInt32OrZero(); break;
                // Elements that are not strings are dropped, but a string that names no Rarity
                // throws. The list is null without the member and empty for an empty array.
                case "RarityRequirement": rarities = [.. reader.ReadStringArray().Select(Enum.Parse<Rarity>)]; break;
                default: reader.Skip(); break;
            }
        }
        return new BulletinBoardRequirementDefinition(id!, questLevel, characterCount, rarities);
    }
}
