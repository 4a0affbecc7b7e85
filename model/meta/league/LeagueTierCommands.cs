/*
 * Creates, loads and unloads the shared model of a league tier. Each command only hands its one id
 * to the context, which does the work. The ids sit in serialized fields, and the parameterless
 * constructors let Json.NET rebuild a command before filling them.
 */
namespace Corvel.Model.League;

using Newtonsoft.Json;

/// <summary>Makes a tier, which then waits for its first season.</summary>
public sealed class CreateLeagueTierCommand : ModelCommand
{
    [JsonProperty] string _tierId = "";

    public CreateLeagueTierCommand() { }

    public CreateLeagueTierCommand(string tierId)
    {
        // Refuses a missing id when the command is made; LeagueTierSharedModel checks again on
        // execution.
        tierId.ThrowIfNullOrEmpty(nameof(tierId));
        _tierId = tierId;
    }

    public override void Execute(ModelCommandContext context) => context.CreateSharedModel(new LeagueTierSharedModel(_tierId));
}

public sealed class LoadLeagueTierCommand(Guid tierSharedModelId) : ModelCommand
{
    [JsonProperty] Guid _tierSharedModelId = tierSharedModelId;

    public LoadLeagueTierCommand() : this(default) { }

    public override void Execute(ModelCommandContext context) => context.LoadSharedModel(_tierSharedModelId);
}

public sealed class UnloadLeagueTierCommand(Guid tierSharedModelId) : ModelCommand
{
    [JsonProperty] Guid _tierSharedModelId = tierSharedModelId;

    public UnloadLeagueTierCommand() : this(default) { }

    public override void Execute(ModelCommandContext context) => context.UnloadSharedModel(_tierSharedModelId);
}
