/*
 * Reads the placement of one enemy in a wave: its grid position, level, rarity and attack timing.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

public sealed class EnemyLayoutDefinitionConverter : ContentConverter<EnemyLayoutDefinition>
{
    protected override EnemyLayoutDefinition Read(JsonReader reader, JsonSerializer serializer)
    {
        var enemyId = "";
        var row = 0;
        var column = 0;
        var level = 0;
        // None remains when the member is absent; a null or unknown name throws in Enum.Parse.
        var rarity = Rarity.None;
        var objective = false;
        var initialAttackTimer = 0;
        var levelOffset = 0;
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                // Id becomes the enemyId of the layout.
                case "Id": enemyId = reader.ReadAsString() ?? ""; break;
                // The integers and Objective may be left out, giving 0 or false, but a null in
                // their place throws.
                case "RowPosition": row = reader.ReadRequiredInt32(); break;
                case "ColumnPosition": column = reader.ReadRequiredInt32(); break;
                case "Level": level = reader.ReadRequiredInt32(); break;
                case "Rarity": rarity = reader.ReadAsEnum<Rarity>(); break;
                case "Objective": objective = reader.ReadRequiredBoolean(); break;
                case "InitialAttackTimer": initialAttackTimer = reader.ReadRequiredInt32(); break;
                case "LevelOffset": levelOffset = reader.ReadRequiredInt32(); break;
                default: reader.Skip(); break;
            }
        }
        // Row, column and level are neighbouring ints, as are the last two arguments, so the
        // compiler would not catch a swap.
        return new EnemyLayoutDefinition(enemyId, row, column, level, rarity, objective, initialAttackTimer, levelOffset);
    }
}
