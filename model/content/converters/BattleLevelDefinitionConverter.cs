/*
 * Reads one battle level with its grid size and enemy waves, collecting the values first because
 * the constructor takes them all at once.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

public sealed class BattleLevelDefinitionConverter : ContentConverter<BattleLevelDefinition>
{
    protected override BattleLevelDefinition Read(JsonReader reader, JsonSerializer serializer)
    {
        var id = "";
        var rows = 0;
        var columns = 0;
        var isEnragingBattle = false;
        List<EnemyWaveDefinition> waves = [];
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString() ?? ""; break;
                // Required refers to the value, not to the member: a null throws with the JSON
                // path, but a level without Rows keeps 0.
                case "Rows": rows = reader.ReadRequiredInt32(); break;
                case "Columns": columns = reader.ReadRequiredInt32(); break;
                case "IsEnragingBattle": isEnragingBattle = reader.ReadRequiredBoolean(); break;
                // Each wave goes through the serializer, which in turn reads the enemies of that
                // wave.
                case "EnemyWaveDefinitions": waves = reader.ReadList<EnemyWaveDefinition>(serializer); break;
                default: reader.Skip(); break;
            }
        }
        return new BattleLevelDefinition(id, rows, columns, isEnragingBattle, waves);
    }
}
