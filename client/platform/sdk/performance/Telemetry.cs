/*
 * Models in-game events as small classes that go to the platform through LogEvent. The event
 * classes hand a fixed name to InGameEvent, whose ToJson serializes the public members a subclass
 * adds; Custom alone takes its name from the caller and overrides ToJson with ready text. The
 * no-op implementation drops events and declines attribution.
 */
namespace Lumora.Games.Performance.Telemetry;

using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

/// <summary>Tells the platform what players do in the game.</summary>
public interface ITelemetryApi
{
    void LogEvent(InGameEvent inGameEvent);

    bool ShouldEnablePlayerAttribution();
}

/// <summary>An event for the platform: its name, and its public members as JSON. Absent ones are left out.</summary>
public abstract class InGameEvent(string name)
{
    /// <summary>
    /// Shared by the events that don't override ToJson: null members vanish, and an enum member
    /// would be written by its name, not its number.
    /// </summary>
    static readonly JsonSerializerSettings Settings = new() { NullValueHandling = NullValueHandling.Ignore, Converters = { new StringEnumConverter() } };

    /// <summary>
    /// Without this the event's name would turn up inside its own JSON content as well.
    /// </summary>
    [JsonIgnore]
    public string Name => name;

    /// <summary>
    /// Serializes by runtime type, so members of subclasses are included; an event that adds none
    /// gives {}.
    /// </summary>
    public virtual string ToJson() => JsonConvert.SerializeObject(this, Settings);
}

public sealed class NewGameStart() : InGameEvent("game.inGame.NewGameStart");

public sealed class FirstTimeUserExperienceStart() : InGameEvent("game.inGame.FTUEStart");

public sealed class FirstTimeUserExperienceComplete() : InGameEvent("game.inGame.FTUEComplete");

public sealed class GameComplete() : InGameEvent("game.inGame.GameComplete");

/// <summary>
/// With step 2, "move" and no description, ToJson gives {"stepNumber":2.0,"stepName":"move"};
/// stepDesc appears only once it is set.
/// </summary>
public sealed class FirstTimeUserExperienceStepComplete(double stepNumber, string stepName) : InGameEvent("game.inGame.FTUEStepComplete")
{
    [JsonProperty("stepNumber", Order = 1)] public double StepNumber => stepNumber;

    [JsonProperty("stepName", Order = 2)] public string StepName => stepName;

    [JsonProperty("stepDesc", Order = 3)] public string? StepDescription { get; set; }
}

public sealed class ProgressCheckpointComplete(double checkpointNumber, string checkpointName, string checkpointType) : InGameEvent("game.inGame.ProgressCheckpointComplete")
{
    [JsonProperty("checkpointNumber", Order = 1)] public double CheckpointNumber => checkpointNumber;

    [JsonProperty("checkpointName", Order = 2)] public string CheckpointName => checkpointName;

    [JsonProperty("checkpointType", Order = 3)] public string CheckpointType => checkpointType;

    [JsonProperty("checkpointDesc", Order = 4)] public string? CheckpointDescription { get; set; }
}

/// <summary>Sent as it was written.</summary>
public sealed class Custom(string name, string json) : InGameEvent(name)
{
    public override string ToJson() => json;
}

public sealed class NoOpTelemetryApi : ITelemetryApi
{
    public void LogEvent(InGameEvent inGameEvent)
    {
    }

    public bool ShouldEnablePlayerAttribution() => false;
}
