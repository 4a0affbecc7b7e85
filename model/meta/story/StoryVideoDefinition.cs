namespace Corvel.Model.Story;

/// <summary>A video that players may watch once they have done a mission.</summary>
[ContentType("Story Videos", "Story", "{ContentType}", true)]
public sealed class StoryVideoDefinition : IGameDataEntry, IViewModel
{
    public string Id { get; init; } = null!;

    public string? VideoAddress { get; init; }

    [NumberRange(1, 99)]
    public int IncludedInStoryChapter { get; init; }

    [NumberRange(1, 99)]
    public int AvailableAfterMission { get; init; }

    public string? VideoTitleLocalizationKey { get; init; }
}
