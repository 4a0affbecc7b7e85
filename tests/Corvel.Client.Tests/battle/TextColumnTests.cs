namespace Corvel.Client.Tests.Battle;

using Corvel.Battle.HUD;
using Corvel.Engine;

public sealed class TextColumnTests
{
    /// <summary>A number, its title, two effects, an answer and the next number: more than there is room for.</summary>
    static readonly float[] Heights = [50, 28, 34, 34, 34, 50];

    [Fact]
    public void NoTwoTextsOverAFoeMeetAndRoomThatIsFreeIsUsedAgain()
    {
        using var world = new World();
        var column = SceneObject.Create("Foe").Add<TextColumn>();
        column.Init(ground: 0, height: 1.5f, middle: 0);

        var texts = Heights.Select(height => (Height: height, Middle: column.Place(new(), height, seconds: 1))).OrderBy(text => text.Middle).ToList();

        foreach (var (lower, upper) in texts.Zip(texts.Skip(1)))
            Assert.True(lower.Middle + (lower.Height / 2) <= upper.Middle - (upper.Height / 2), $"{lower} meets {upper}");

        var late = new object();
        column.Place(late, 1, seconds: 1);
        Assert.Equal(0, column.FreeBelow(late));

        Loop.Step(1.1f);
        Assert.Equal(150 + 25, column.Place(new(), 50, seconds: 1));
    }

    /// <summary>What stands at the foot of a portrait, such as "READY", stays free.</summary>
    [Fact]
    public void TextsOverAHeroAreReadFromAboveAndPassWhatStandsThere()
    {
        using var screen = new TestScreen();
        var column = screen.Show("""<Object name="Hero"><TextColumn room="96" fillsDown="true" /></Object>""").Get<TextColumn>()!;
        column.Taken = 39;

        float[] lines = [.. new[] { 1, 2, 3 }.Select(_ => column.Place(new(), 28, seconds: 1))];

        Assert.Equal([82, 54, -14], lines);
    }
}
