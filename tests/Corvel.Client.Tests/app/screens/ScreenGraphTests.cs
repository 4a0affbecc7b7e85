namespace Corvel.Client.Tests.App;

using Orlend.Sdk.StateManagement.Dravo;

public sealed class ScreenGraphTests : IDisposable
{
    readonly ScreenWorld screens = new ScreenWorld().Started();

    public void Dispose() => screens.Dispose();

    [Fact]
    public void AWalkThroughTheGameShowsTheRightScreens()
    {
        Assert.Equal(("MetaState", "Meta"), (screens.Stack, screens.VisibleViews));

        screens.GoTo("MetaState", "StoryState");
        Assert.Equal("Story Bottom VerticalMenu ResourcesHud", screens.VisibleViews);

        ScreenWorld.Run(screens.Machine.EnterAsync("MissionDetailsState"));
        ScreenWorld.Run(screens.Machine.EnterAsync("TeamSelectionState"));
        Assert.Equal(("TeamSelectionState MissionDetailsState StoryState MetaState", "TeamSelection"), (screens.Stack, screens.VisibleViews));

        ScreenWorld.Run(screens.Machine.ExitAsync());
        Assert.Equal("MissionDetails", screens.VisibleViews);

        screens.GoTo("MetaState", "RosterState");
        Assert.Equal(("RosterState MetaState", "Bottom ResourcesHud Roster"), (screens.Stack, screens.VisibleViews));
        Assert.Empty(screens.Log.Errors);
    }
}
