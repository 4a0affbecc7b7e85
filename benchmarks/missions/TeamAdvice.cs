namespace Corvel.Benchmarks;

/// <summary>Chooses the heroes whom the game itself would send into a mission.</summary>
sealed class TeamAdvice(IContentManager content)
{
    static readonly CorvelLocalizationProvider s_texts = ShippedTexts.Provide(new Dictionary<string, string>());

    readonly CombatMultiplierProvider battleNumbers = new(content.GetConfigProvider());

    /// <summary>For the mission that is open. Copies: the heroes themselves go on learning.</summary>
    public ICharacterItem[] Choose(PlayerModel player)
    {
        var roster = new TeamSelectionRosterModel(new DefaultCharacterGameplayStatsFactory().CreateRoster(player.MainInventory.Characters.Cast<InventoryItem>()));
        return [.. new TeamSelectionViewModel(player, roster, null!, battleNumbers, s_texts).StrongestTeam.Select(Copy)];
    }

    /// <summary>With the clothes' worth, but without the clothes.</summary>
    static ICharacterItem Copy(InventoryItem hero, int index)
    {
        var copy = new InventoryItem { RefId = index + 1 };
        copy.InitWithCharacter(hero);
        return copy;
    }
}
