namespace Corvel.Tests;

/// <summary>
/// Battle after battle of the sample world. Where the heroes lose, the enemies that are left wait for the next battle; the
/// heroes and those enemies are all that is carried over.
/// </summary>
/// <param name="recorded">Somebody watches: the battles report to a queue that keeps everything.</param>
/// <param name="reloaded">The game is saved and loaded between the battles.</param>
sealed class SampleCampaign(bool recorded = false, bool reloaded = false)
{
    const long Start = 1700000038000;

    readonly JsonSerializer serializer = new();
    readonly StateHash state = new();
    InventoryItem[] team = SampleContent.CreateTeam();
    EnemyGridState? enemies;

    public int Battles { get; private set; }

    public int Victories { get; private set; }

    public int Turns { get; private set; }

    /// <summary>A hash of how all battles went, the same on every machine.</summary>
    public ulong State => state.Value;

    public SampleCampaign Play(int battles)
    {
        for (var i = 0; i < battles; i++)
        {
            Play();
            if (reloaded) SaveAndLoad();
        }
        return this;
    }

    void Play()
    {
        var battle = new SampleBattle(team, Start + Battles++, recorded ? QueueRecorder.Create() : null, enemies);
        var isWon = battle.Play() == EndCondition.Victory;
        Victories += isWon ? 1 : 0;
        Turns += battle.Model.TurnOperationOrder.TurnCount;
        state.Add((long)battle.State);
        enemies = isWon ? null : battle.Model.EnemyGrid.CurrentState;
    }

    void SaveAndLoad()
    {
        team = [.. team.Select(Reload)];
        foreach (var hero in team)
            hero.UpdateCharacterNonSerializedFields(SampleContent.Characters);
        enemies = enemies is null ? null : Reload(enemies);
    }

    T Reload<T>(T saved) where T : class => serializer.Deserialize<T>(serializer.Serialize(saved))!;
}
