/*
 * Reads the optional settings of a battle level, where an absent member keeps the initial value of
 * its local.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

public sealed class BattleLevelOptionalConfigurationsConverter : ContentConverter<BattleLevelOptionalConfigurations>
{
    protected override BattleLevelOptionalConfigurations Read(JsonReader reader, JsonSerializer serializer)
    {
        var id = "";
        var missionId = "";
        var waitForDeathAnimations = false;
        FixedPoint waveDelay = 0;
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString() ?? ""; break;
                case "MissionId": missionId = reader.ReadAsString() ?? ""; break;
                // The long member name fills the shorter waitForDeathAnimations; a null value
                // throws, an absent member means false.
                case "WaitForEnemyDeathAnimationsDoneOnVictory":
                    waitForDeathAnimations = reader.ReadRequiredBoolean();
                    break;
                // The value is read as text, so a JSON number 1.5 reaches the FixedPoint
                // constructor as "1.5".
                case "PreSpawnEnemyWaveDelaySeconds": waveDelay = reader.ReadAsFixedPoint(); break;
                default: reader.Skip(); break;
            }
        }
        return new BattleLevelOptionalConfigurations(id, missionId, waitForDeathAnimations, waveDelay);
    }
}
