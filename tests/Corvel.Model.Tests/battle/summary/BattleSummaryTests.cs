/*
 * Checks the list that a battle summary keeps of the enemies of all waves, whether past, present
 * or to come. The nested Battle ties an enemy grid to a summary through callbacks, and Show
 * refreshes the summary before writing it as text. With a saved state the saved enemies come
 * first, and their damage counts from the saved health.
 */
namespace Corvel.Model.Tests.Battle;

public sealed class BattleSummaryTests
{
    /// <summary>An enemy board whose summary is kept up to date, as in a battle.</summary>
    sealed class Battle
    {
        readonly string waves;
        readonly EnemyGridState? saved;
        readonly BattleSummary summary;

        public Battle(string waves, EnemyGridState? saved = null)
        {
            this.waves = waves;
            this.saved = saved;
            // The callbacks use the summary, which needs the grid's state and so is created after
            // it; the grid must not call them before that.
            Grid = new EnemyGrid(
                EnemyBoards.Builder(waves, saved), null, Refresh, (id, health) => summary!.UpdateEnemyDeadSummary(saved, id, health));
            summary = new BattleSummary(EnemyBoards.Level(waves).EnemyWaves, saved, Grid.CurrentState);
            Grid.AttachDependencies(new FakeAbilitySystem(SlotId.Basic, SlotId.Activated)).StartFirstWave();
        }

        public EnemyGrid Grid { get; }

        /// <summary>Each enemy as wave, row, column and damage, with a cross for the dead.</summary>
        public string Show()
        {
            Refresh();
            return string.Join(' ', summary.EnemySummaries.Select(enemy =>
                $"{enemy.WaveNumber}:{enemy.RowPosition},{enemy.ColumnPosition}:{(int)enemy.TotalDamageTaken}{(enemy.IsAlive ? "" : "+")}"));
        }

        void Refresh() => summary.UpdateEnemySummaries(EnemyBoards.Level(waves).EnemyWaves, saved, Grid.CurrentState);
    }

    [Fact]
    public void AFreshBattleListsTheBoardAndThenTheWavesToCome()
    {
        var battle = new Battle("G100@3,0 R100@3,4; B80@3,6; L70@2,8");
        battle.Grid.Models[0].ReceiveTrueDamage(30);
        Assert.Equal("0:3,0:0 0:3,4:0 1:3,6:0 2:2,8:0", battle.Show());

        battle.Grid.Models[0].DefeatEntity();
        battle.Grid.TryClearCurrentWave();
        Assert.Equal("0:3,0:100+ 0:3,4:0 1:3,6:0 2:2,8:0", battle.Show());
    }

    /// <summary>The first enemy was saved with more health than the content gives it now.</summary>
    [Fact]
    public void AResumedBattleCountsFromTheSavedHealth()
    {
        // Wave 1 was saved without D70, which therefore counts as dead from the start, as does
        // wave 0. B80 begins at 0 damage although the content gives it 90.
        var saved = new EnemyGridState(1, EnemyBoards.Start("R150@3,4 B80@3,6").CurrentState.ModelInfo);
        var battle = new Battle("G100@3,0; R100@3,4 B90@3,6 D70@3,8; L70@2,8", saved);
        Assert.Equal("1:3,4:0 1:3,6:0 0:3,0:100+ 1:3,8:70+ 2:2,8:0", battle.Show());

        battle.Grid.Models[1].ReceiveTrueDamage(30);
        Assert.Equal("1:3,4:0 1:3,6:30 0:3,0:100+ 1:3,8:70+ 2:2,8:0", battle.Show());

        battle.Grid.Models[0].DefeatEntity();
        battle.Grid.Models[1].DefeatEntity();
        battle.Grid.TryClearCurrentWave();
        // A death shows the lower of saved and given health: 100 for R, not 150, and 80 for B, not
        // 90. The second Show proves that another refresh changes nothing.
        const string LastWave = "1:3,4:100+ 1:3,6:80+ 0:3,0:100+ 1:3,8:70+ 2:2,8:0";
        Assert.Equal(LastWave, battle.Show());
        Assert.Equal(LastWave, battle.Show());
    }
}
