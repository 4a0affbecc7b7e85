namespace Corvel.Model.ResourceGenerator;

using Newtonsoft.Json;

/// <summary>The player pays for a generator's next level.</summary>
public sealed class UpgradeResourceGeneratorCommand(PlayerModel player, string generatorName) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player = player?.ToRef();
    [JsonProperty] string _generatorName = generatorName;

    public UpgradeResourceGeneratorCommand() : this(null!, "") { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _player.GetRequired();
        var generator = player.ResourceGenerator.GetGenerator(_generatorName) ?? throw new InvalidOperationException(
            "Trying to upgrade non existent generator with name " + _generatorName);
        generator.Upgrade(context.ContentManager, player.MainInventory);
    }
}
