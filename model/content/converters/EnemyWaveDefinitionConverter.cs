/*
 * Reads one enemy wave, whose only known member is the list of enemy layouts.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

public sealed class EnemyWaveDefinitionConverter : ContentConverter<EnemyWaveDefinition>
{
    protected override EnemyWaveDefinition Read(JsonReader reader, JsonSerializer serializer)
    {
        // A wave without the member, or with a value that is no array, has an empty list and not
        // null.
        List<EnemyLayoutDefinition> enemies = [];
        while (reader.TryReadMember(out var member))
        {
            if (member == "WaveEnemyLayoutDefinitions")
                enemies = reader.ReadList<EnemyLayoutDefinition>(serializer);
            else
                reader.Skip();
        }
        return new EnemyWaveDefinition(enemies);
    }
}
