namespace Corvel.Model.BrenmoorHero;

using Newtonsoft.Json;

/// <summary>Lifts everybody to a level, free of charge. Only a service may ask for it.</summary>
public sealed class DebugSetBrenmoorHeroRosterLevelCommand(PlayerModel playerModel, int toLevel) : TrustedCommand
{
    [JsonProperty("PlayerModel")] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();
    [JsonProperty("ToLevel")] int _toLevel = toLevel;

    public DebugSetBrenmoorHeroRosterLevelCommand() : this(null!, 0) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        var provider = player.CreateCharacterUpgradeProvider(context.ContentManager);
        foreach (var character in player.MainInventory.Characters.ToList())
        {
            while (character.Level < _toLevel)
                character.LevelUp(provider);
        }
        player.GetHeroTrack().SetBrenmoorHeroLevel(player.MainInventory);
    }
}
