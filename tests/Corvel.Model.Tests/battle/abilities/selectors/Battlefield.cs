/*
 * Sets up the fighters, board and random source that the selector tests share, and turns what a
 * selector draws into short strings they can compare. The factories read the lists and the board
 * held here, so a test can wound a fighter or swap a gem and then draw. The Draw methods build a
 * selector from a Group, run one complete draw loop under a fresh execution id, and write the
 * result as list indexes or cells.
 */
namespace Corvel.Model.Tests.Battle;

using Newtonsoft.Json.Linq;

/// <summary>
/// Five characters, four enemies and a board, on which selectors draw:
/// <code>
/// character  0 R80 100%  1 G50 30%  2 R100 60%  3 B60 dead  4 D100 100%
/// enemy      0 G 50%     1 B 20%    2 G 100%    3 G dead
/// </code>
/// </summary>
sealed class Battlefield
{
    /// <summary>
    /// Last execution id handed out. Context raises it before use, so ids start at 1 and no two
    /// contexts from one battlefield share a number.
    /// </summary>
    long executions;

    public Battlefield()
    {
        // Damage is a flat amount: 700 leaves 30% of 1000, while 1600 leaves enemy 1 with 400 of
        // 2000, which is 20%. Changing these numbers changes the expected orders in the tests.
        Team[1].ReceiveTrueDamage(700);
        Team[2].ReceiveTrueDamage(400);
        Team[3].ReceiveTrueDamage(1000);
        Enemies[0].ReceiveTrueDamage(500);
        Enemies[1].ReceiveTrueDamage(1600);
        Enemies[3].ReceiveTrueDamage(1000);
    }

    public List<CharacterBattleModel> Team { get; } = [.. Fighters.Team("R80 G50 R100 B60 D100").Models];

    public List<EnemyBattleModel> Enemies { get; } =
    [
        Fighters.Enemy(FactionColor.G, column: 0), Fighters.Enemy(FactionColor.B, maxHealth: 2000, column: 4, width: 6),
        Fighters.Enemy(FactionColor.G, column: 10, width: 4), Fighters.Enemy(FactionColor.G),
    ];

    public GridModel<Gem> Gems { get; } = Boards.Parse("DDRBGRB DDLLDLL GGDGLRG DDBRGGL RDDRGGD");

    /// <summary>
    /// One generator serves all three factories and counts the numbers taken, so a test can check
    /// the cost of a selection as well as its result.
    /// </summary>
    public CountingRandom Random { get; } = new(7);

    public SelectionWeights<IBattleEntity> Weights { get; } = new();

    public ITargetSelector<CharacterBattleModel> Characters(IBattleEntity owner, EffectGroupDefinition group) =>
        new CharacterSelectorFactory(Stub.Of<IModelSource<CharacterBattleModel>>(("Models", Team)), Random)
            .CreateSelector(owner, group, Weights);

    public ITargetSelector<EnemyBattleModel> EnemiesOf(IBattleEntity owner, EffectGroupDefinition group) =>
        new EnemySelectorFactory(Stub.Of<IModelSource<EnemyBattleModel>>(("Models", Enemies)), Random)
            .CreateSelector(owner, group);

    public ITargetSelector<List<GridIndex>> GemsOf(IBattleEntity owner, EffectGroupDefinition group) =>
        new GridSelectorFactory(Gems, Random).CreateSelector(owner, group);

    /// <summary>Draws until nothing is left and names who came, by index.</summary>
    public string DrawCharacters(IBattleEntity owner, EffectGroupDefinition group, IAbilityContext? context = null) =>
        string.Join(' ', Draw(Characters(owner, group), context).Select(character => Team.IndexOf(character)));

    /// <summary>
    /// An empty draw gives an empty string, and an enemy that is not in the list would appear as
    /// -1.
    /// </summary>
    public string DrawEnemies(IBattleEntity owner, EffectGroupDefinition group, IAbilityContext? context = null) =>
        string.Join(' ', Draw(EnemiesOf(owner, group), context).Select(enemy => Enemies.IndexOf(enemy)));

    /// <summary>The cells of each draw, such as "(0,1)(0,2)".</summary>
    public string DrawGems(IBattleEntity owner, EffectGroupDefinition group, IAbilityContext? context = null) =>
        string.Join(' ', Draw(GemsOf(owner, group), context).Select(cells => string.Concat(cells)));

    /// <summary>
    /// InitDrawLoop must come before the first TryDrawTarget, and both need the same execution id,
    /// hence the single context for the whole loop. The loop ends when the selector reports false,
    /// which also closes that execution.
    /// </summary>
    public List<T> Draw<T>(ITargetSelector<T> selector, IAbilityContext? context = null)
    {
        context ??= Context();
        selector.InitDrawLoop(context);
        List<T> drawn = [];
        while (selector.TryDrawTarget(context.ExecutionId, out var target))
            drawn.Add(target!);
        return drawn;
    }

    public IAbilityContext Context(params (string Member, object? Value)[] answers) =>
        Stub.Of<IAbilityContext>([("ExecutionId", ++executions), .. answers]);

    /// <param name="arguments">The selector's arguments in JSON.</param>
    public static EffectGroupDefinition Group(
        TargetSelectorId id, int count = 1, string arguments = "{}", bool dead = false, string? condition = null,
        params string[] rules) =>
        new(id, count, JObject.Parse(arguments), dead, [new EffectDefinition(EffectId.Damage, [])], condition, false, rules);
}
