/*
 * Checks where enemies may stand on the board and how a saved board is restored. Boards are
 * written as text such as "G100@3,0", with row and column after the at sign and a semicolon
 * between waves. EnemyBoards turns that text into a builder or a started grid, and its Show method
 * turns a grid back into text for comparison.
 */
namespace Corvel.Model.Tests.Battle;

using Newtonsoft.Json;

public sealed class EnemyPlacesTests
{
    [Theory]
    [InlineData("G100@3,0 R100@3,1", false)]
    [InlineData("G100@3,0 R100@2,1", true)]
    [InlineData("G100@3,13", false)]
    public void EnemiesNeedRoomInTheirRow(string wave, bool fits)
    {
        var builder = EnemyBoards.Builder(wave);
        var failure = Record.Exception(() => builder.InitializeGrid(out _, out _, null));
        // The slice takes the last 34 characters, exactly the length of the expected ending, so
        // the start of the message is free to vary. With no exception the whole expression is
        // null, which matches a wave that fits.
        Assert.Equal(fits ? null : "intersects with other enemy boxes.", failure?.Message[^34..]);
    }

    [Fact]
    public void ADeadEnemyLeavesItsPlaceToOneOnly()
    {
        var grid = EnemyBoards.Start("G100@3,0 R100@3,4");
        var heir = EnemyBoards.Definition("B100@3,0");
        Assert.Throws<ArgumentException>(() => grid.SummonEnemy(heir));
        grid.Models[0].DefeatEntity();
        grid.SummonEnemy(heir);
        Assert.Throws<ArgumentException>(() => grid.SummonEnemy(heir));
        Assert.DoesNotContain(new GridIndex(3, 0), grid.VisualBoundingBoxGrid.FindValidVisualIndices(2, true));

        // Reaping drops the first corpse from Models, so the heir is now last. It then dies
        // unreaped, which is why the result lists it as B0 beside its successor.
        grid.ReapCorpses();
        grid.Models[^1].DefeatEntity();
        grid.SummonEnemy(heir);
        Assert.Equal("R100@3,4 B0@3,0 B100@3,0", EnemyBoards.Show(grid));
    }

    [Theory]
    [InlineData(true, "(3,0)(0,3)(1,3)(2,3)(3,3)(0,4)(1,4)(2,4)(3,4)")]
    [InlineData(false, "(0,3)(1,3)(2,3)(3,3)(0,4)(1,4)(2,4)(3,4)")]
    public void SummonedEnemiesStandClearOfTheOthersFigures(bool ignoreCenters, string places)
    {
        var grid = new EnemyBoundingBoxGrid(4, 6);
        Assert.True(grid.TryPlaceBox(new BoundingBox(1, 0, 1, 3)));
        // Columns 1 and 2 are left out of the comparison. Column 5 cannot appear, since a figure
        // two columns wide would pass the sixth column.
        Assert.Equal(places, string.Concat(grid.FindValidVisualIndices(2, ignoreCenters).Where(place => place.Column is 0 or > 2)));
    }

    [Fact]
    public void ASavedBoardComesBackAsItWas()
    {
        const string Waves = "G100@3,0; R80@3,2 B80@3,6";
        var grid = EnemyBoards.Start(Waves);
        grid.Models[0].DefeatEntity();
        grid.TryClearCurrentWave();
        grid.SummonEnemy(EnemyBoards.Definition("D100@1,10"));
        grid.Models[0].DefeatEntity();
        // The corpse at index 0 still counts until ReapCorpses runs, so index 1 is the blue enemy,
        // which falls from 80 to 50.
        grid.Models[1].ReceiveTrueDamage(30);
        grid.ReapCorpses();

        var saved = JsonConvert.DeserializeObject<EnemyGridState>(JsonConvert.SerializeObject(grid.CurrentState))!;
        var resumed = new EnemyGrid(EnemyBoards.Builder(Waves, saved), null, null, null);
        Assert.Equal(("B50@3,6 D100@1,10", 1), (EnemyBoards.Show(resumed), resumed.CurrentWaveIndex));
        Assert.Equal(grid.Models.Select(enemy => enemy.LocalId), resumed.Models.Select(enemy => enemy.LocalId));

        // With no saved enemies the current wave starts afresh from its definitions, and the
        // summoned enemy is gone.
        saved.UpdateModelInfo([]);
        Assert.Equal("R80@3,2 B80@3,6", EnemyBoards.Show(new EnemyGrid(EnemyBoards.Builder(Waves, saved), null, null, null)));
    }

    [Fact]
    public void ASavedEnemyThatItsWaveNoLongerHasIsAnError()
    {
        var saved = EnemyBoards.Start("G100@3,0").CurrentState;
        Assert.Throws<InvalidOperationException>(
            () => new EnemyGrid(EnemyBoards.Builder("G100@3,2", saved), null, null, null));
    }
}
