namespace Corvel.Model.BrenmoorHero.Support;

using Newtonsoft.Json;

/// <summary>Customer support sets the level of the whole roster. What cannot be done is logged and left alone.</summary>
public sealed class SetLevelBrenmoorHeroRosterSupportCommand(
    PlayerModel playerModel, ICharacterUpgradeProviderFactory providerFactory, int level) : SupportCommand
{
    readonly ICharacterUpgradeProviderFactory _providerFactory = providerFactory;

    [JsonProperty("PlayerModel")] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();
    [JsonProperty("Level")] int _level = level;

    public SetLevelBrenmoorHeroRosterSupportCommand() : this(null!, new CharacterUpgradeProviderFactory(), 0) { }

    public override void SetModelRefs(ModelManager modelManager)
    {
        _playerModel = ((PlayerModel)modelManager.Primary).ToRef();
        base.SetModelRefs(modelManager);
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        if (player.BrenmoorHeroModel is not { } track)
        {
            Refuse("BrenmoorHeroModel is null.");
            return;
        }
        if (!track.IsOnBrenmoorHeroTrack)
        {
            Refuse("Player not on brenmoor hero track.");
            return;
        }
        if (_level < track.MinLevel || _level > track.MaxLevel)
        {
            Refuse($"Trying to set level {_level} that is not within not within range {track.MinLevel} - {track.MaxLevel}");
            return;
        }

        var provider = _providerFactory.CreateCharacterUpgradeProvider(context, track);
        foreach (var character in player.MainInventory.Characters.ToList())
            character.SetLevelAndUpdateCharacterNonSerializedFields(_level, provider);
        track.SetBrenmoorHeroLevel(player.MainInventory);

        void Refuse(string reason) => context.BroxContext.LoggingService.Error(() => reason);
    }
}
