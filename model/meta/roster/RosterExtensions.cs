namespace Corvel.Model.Characters;

public static class RosterExtensions
{
    /// <summary>Frees whatever a character holds before it leaves the roster: its places, its seat and its clothes.</summary>
    public static void RelieveOfDuties(this PlayerModel player, InventoryItem character, IContentManager contentManager)
    {
        player.TeamSelection.RemoveFromAllBattleTeams(character);
        player.Portal?.TryRemoveParticipation(character, player);
        player.GamingTable?.ForceRemoveItem(character, contentManager.GetCharacterUpgradeProvider());
        character.RemoveAllEquipment();
    }

    /// <summary>Whoever has left the roster lends the gaming table no level any more. It comes when spent entries are merged away.</summary>
    public static void RefreshGamingTable(this PlayerModel player, IContentManager contentManager) =>
        player.GamingTable?.RefreshEffectiveLevel(player.MainInventory, contentManager.GetCharacterUpgradeProvider());
}
