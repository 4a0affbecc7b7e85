namespace Corvel.DevTools;

using Newtonsoft.Json;

/// <summary>
/// Changes the player as a developer wishes, by the same road as everything that players do. A real service does not know
/// these commands and refuses them.
/// </summary>
public abstract class DeveloperCommand : ModelCommand
{
    [JsonProperty]
    ModelRef<PlayerModel>? _player;

    protected DeveloperCommand()
    {
    }

    protected DeveloperCommand(PlayerModel player) => _player = player.ToRef();

    protected PlayerModel Player => _player.GetRequired();

    protected BattleModel Battle => Player.BattleModel as BattleModel ?? throw new InvalidOperationException("There is no battle.");
}
