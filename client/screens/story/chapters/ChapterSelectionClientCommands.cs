namespace Corvel.UI.Story;

public sealed class SelectChapterClientCommand : IClientCommand
{
    public StoryChapterViewModel? Chapter { get; set; }
}

/// <summary>Goes on with the story on this difficulty.</summary>
public sealed class SelectStoryDifficultyClientCommand : IClientCommand
{
    public string DifficultyId { get; set; } = "";
    public int ChapterNumber { get; set; }
}

public sealed class ViewNextDifficultyClientCommand : IClientCommand;

public sealed class ViewPreviousDifficultyClientCommand : IClientCommand;

/// <summary>Shows a newsreel of the chapter.</summary>
public sealed class PlayVideoClientCommand : IClientCommand
{
    public string VideoAddress { get; set; } = "";
}
