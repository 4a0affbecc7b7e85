namespace Corvel.DevTools;

using Newtonsoft.Json;

/// <summary>Brings heroes to a level, free of charge, as far as their rarity lets them.</summary>
public sealed class TrainHeroesCommand : DeveloperCommand
{
    [JsonProperty]
    string _hero = "";

    [JsonProperty]
    int _level;

    public TrainHeroesCommand()
    {
    }

    /// <param name="hero">The id of one hero; empty for all.</param>
    public TrainHeroesCommand(PlayerModel player, int level, string hero = "") : base(player) => (_level, _hero) = (level, hero);

    public override void Execute(ModelCommandContext context)
    {
        var characters = context.ContentManager.GetCharacterUpgradeProvider();
        foreach (var character in Player.MainInventory.Characters.Where(character => _hero.Length == 0 || character.DefinitionId == _hero).ToList())
            character.SetLevelAndUpdateCharacterNonSerializedFields(Math.Clamp(_level, 1, characters.GetMaxLevel(character.Rarity)), characters);
        Player.GamingTable.RefreshEffectiveLevel(Player.MainInventory, characters);
        Player.MainInventory.SetupForAnalytics(context.AnalyticsManager);
    }
}
