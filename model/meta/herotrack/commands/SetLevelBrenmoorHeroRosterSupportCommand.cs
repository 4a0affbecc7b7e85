/*
 * Sets the characters in the main inventory to one given level, if the player is on the track and
 * the level lies in its range. FindObstacle holds the conditions, and Execute asks it again before
 * touching anything. After the characters have changed, the track is updated from the same
 * inventory.
 */
namespace Corvel.Model.BrenmoorHero.Support;

using Newtonsoft.Json;

/// <summary>Customer support sets the level of the whole roster. What cannot be done is logged and left alone.</summary>
public sealed class SetLevelBrenmoorHeroRosterSupportCommand(
    PlayerModel playerModel, ICharacterUpgradeProviderFactory providerFactory, int level) : SupportCommand
{
    /// <summary>
    /// The factory is not serialized. A deserialized command gets its factory from the
    /// parameterless constructor.
    /// </summary>
    [JsonIgnore] readonly ICharacterUpgradeProviderFactory _providerFactory = providerFactory;

    [JsonProperty("PlayerModel")] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();
    [JsonProperty("Level")] int _level = level;

    public SetLevelBrenmoorHeroRosterSupportCommand() : this(null!, new CharacterUpgradeProviderFactory(), 0) { }

    public override void SetModelRefs(ModelManager modelManager)
    {
        // Points the command at the primary model of the manager, replacing whatever reference it
        // carried. The cast requires that model to be a PlayerModel.
        _playerModel = ((PlayerModel)modelManager.Primary).ToRef();
        base.SetModelRefs(modelManager);
    }

    /// <summary>
    /// The arms depend on their order: the range is read after null and an inactive track are ruled
    /// out. Both ends are allowed, so with a range of 1 to 10 the levels 1 and 10 pass, while 0 and
    /// 11 are refused.
    /// </summary>
    public override string? FindObstacle() => _playerModel.GetRequired().BrenmoorHeroModel switch
    {
        null => "BrenmoorHeroModel is null.",
        { IsOnBrenmoorHeroTrack: false } => "Player not on brenmoor hero track.",
        var track when _level < track.MinLevel || _level > track.MaxLevel =>
            $"Trying to set level {_level} that is not within not within range {track.MinLevel} - {track.MaxLevel}",
        _ => null,
    };

    public override void Execute(ModelCommandContext context)
    {
        // An obstacle ends the command with a log entry instead of an exception, and no character
        // has been changed by then.
        if (FindObstacle() is { } reason)
        {
            context.BroxContext.LoggingService.Error(() => reason);
            return;
        }

        var player = _playerModel.GetRequired();
        var track = player.BrenmoorHeroModel!;
        var provider = _providerFactory.CreateCharacterUpgradeProvider(context, track);
        foreach (var character in player.MainInventory.Characters.ToList())
            character.SetLevelAndUpdateCharacterNonSerializedFields(_level, provider);
        // This follows the loop because the track is given the inventory, not the level.
        track.SetBrenmoorHeroLevel(player.MainInventory);
    }
}
