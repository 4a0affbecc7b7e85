/*
 * Reads an adventure mission from JSON by collecting its members in locals, in whatever order they
 * come, and building the definition at the end, because its constructor takes all values at once.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

public sealed class AdventureMissionDefinitionConverter : ContentConverter<AdventureMissionDefinition>
{
    protected override AdventureMissionDefinition Read(JsonReader reader, JsonSerializer serializer)
    {
        // A member absent from the document leaves its starting value, while an explicit null
        // replaces a text with null.
        string? id = "", musicId = "", levelId = "", reward = "", background = "", transitionPopup = "";
        int enemyLevelOffset = 0, enemyRarityOffset = 0;
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString(); break;
                case "MusicId": musicId = reader.ReadAsString(); break;
                case "LevelId": levelId = reader.ReadAsString(); break;
                case "EnemyLevelOffset": enemyLevelOffset = reader.ReadInt32OrZero(); break;
                case "EnemyRarityOffset": enemyRarityOffset = reader.ReadInt32OrZero(); break;
                case "MissionReward": reward = reader.ReadAsString(); break;
                case "BattleBackgroundPrefab": background = reader.ReadAsString(); break;
                case "BattleTransitionPopup": transitionPopup = reader.ReadAsString(); break;
                // Unknown members are passed over whole, so additions to the document don't break
                // reading.
                default: reader.Skip(); break;
            }
        }
        return new AdventureMissionDefinition(
            id!, musicId!, levelId!, enemyLevelOffset, enemyRarityOffset, reward!, background!, transitionPopup!);
    }
}
