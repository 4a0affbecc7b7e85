/*
 * Checks who may be in a battle team, through the command that replaces a whole team and on the
 * team model itself. A new session has Marta and Agnes in its story team, and the tests compare
 * against that. The two levels have different rules for doubles: the command looks at the
 * character's id, the model at the single item.
 */
namespace Corvel.Model.Tests.Player;

public sealed class BattleTeamTests
{
    readonly PlayerSession session = new();

    BattleTeamSelectionModel Story => session.Player.TeamSelection.GetBattleTeam("Story");

    string Members => string.Join(' ', Story.Characters.Select(character => character.DefinitionId));

    [Fact]
    public void ThePlayerChoosesTheTeam()
    {
        session.Send(new ModifyBattleTeamCommand([Hero("Agnes")], session.Player, Story));
        Assert.Equal("Agnes", Members);
    }

    [Fact]
    public void ARefusedTeamLeavesTheOldOneInPlace()
    {
        // A second item with the id Marta; it is another object, yet the command counts it as a
        // duplicate.
        var twin = session.Give("Marta");
        var guest = session.Give("Agnes");
        guest.SetScope(InventoryItemScope.Portal);
        // The guest belongs to a portal run. The collection is cast because adding goes through
        // its concrete type.
        session.Run(context =>
        {
            session.Player.Portal = context.ModelService.Create<PortalModel>();
            ((InventoryItemCollection)session.Player.Portal.AcquiredCharacters).AddCharacter(guest);
        });

        Refuses("Duplicate Characters not allowed. Found Marta,Marta in _battleTeam", Hero("Marta"), twin);
        // Called without items, the team is an empty array, and the reason given is that of a
        // missing value.
        Refuses("Value cannot be null. (Parameter '_battleTeam')");
        Refuses("Trying to add item with scope Portal to battle team selection with scope Global", Hero("Marta"), guest);
        Refuses("Given item to ModifyBattleTeamCommand was not a character", session.Give("Gem"));

        void Refuses(string reason, params InventoryItem[] team)
        {
            // The text of the whole exception is searched, inner ones included. The team is
            // checked after each refusal, in its old order.
            var failure = Assert.ThrowsAny<Exception>(() => session.Send(new ModifyBattleTeamCommand(team, session.Player, Story)));
            Assert.Contains(reason, failure.ToString());
            Assert.Equal("Marta Agnes", Members);
        }
    }

    [Fact]
    public void ATeamTakesFiveAndNobodyTwice()
    {
        var team = new BattleTeamSelectionModel();
        Assert.Equal(0, team.AverageTeamLevel);
        var heroes = Enumerable.Range(0, 6).Select(_ => session.Give("Marta")).ToList();

        // Hero 0 is refused the second time, then heroes 1 to 4 fill the five places and hero 5
        // finds none. Six Martas share an id, which the model itself allows.
        Assert.Equal([true, false, true, true, true, true, false],
            new[] { 0, 0, 1, 2, 3, 4, 5 }.Select(hero => team.AddItem(heroes[hero].ToRef())));
    }

    [Fact]
    public void OtherModesBeginWithTheStoryTeam()
    {
        var teams = session.Player.TeamSelection;
        session.Run(context =>
        {
            // The first call copies the story team; the second finds a team for "Portal" and
            // returns false, though the scope differs.
            Assert.True(teams.TryInitializeBattleTeam(context, InventoryItemScope.Adventure, "Portal"));
            Assert.False(teams.TryInitializeBattleTeam(context, InventoryItemScope.Global, "Portal"));
        });
        var marta = Hero("Marta");
        // Emptied after the copy: the other team keeps its two members, so it has a list of its
        // own.
        Story.Clear();

        Assert.Equal(2, teams.GetBattleTeam("Portal").Characters.Count());
        Assert.True(teams.IsCharacterInAnyBattleTeam(marta));
        Assert.False(teams.IsCharacterInBattleTeamWithScope(marta, InventoryItemScope.Global));
        teams.RemoveFromAllBattleTeams(marta);
        Assert.False(teams.IsCharacterInAnyBattleTeam(marta));
    }

    InventoryItem Hero(string id) => session.Inventory.FindInventoryItem(id)!;
}
