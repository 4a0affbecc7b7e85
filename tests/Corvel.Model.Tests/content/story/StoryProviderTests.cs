/*
 * Checks how StoryProvider orders and looks up chapters, missions, videos and diaries, and how a
 * helper steps between missions. The shared document lists its entries out of order, so an
 * expected sequence shows sorting and not document order. Releasing diaries changes the provider;
 * xUnit creates a new test class instance for each case, so that change does not reach other
 * tests.
 */
namespace Corvel.Model.Tests.Content;

public sealed class StoryProviderTests
{
    readonly StoryProvider story = new(ContentReader.Read<StoryContainer>("""
        {'StoryChapterDefinition': [{'Id': 'Mill', 'ChapterNumber': 2}, {'Id': 'Oven', 'ChapterNumber': 1}],
         'StoryMissionDefinition': [
            {'Id': 'Chapter1Mission2', 'ChapterNumber': 1, 'MissionNumber': 2}, {'Id': 'Chapter1Mission1', 'ChapterNumber': 1, 'MissionNumber': 1},
            {'Id': 'Chapter1Mission3', 'ChapterNumber': 1, 'MissionNumber': 3}, {'Id': 'Chapter2Mission1', 'ChapterNumber': 2, 'MissionNumber': 1}],
         'StoryVideoDefinition': [
            {'Id': 'Second', 'IncludedInStoryChapter': 1, 'AvailableAfterMission': 2}, {'Id': 'First', 'IncludedInStoryChapter': 1, 'AvailableAfterMission': 1},
            {'Id': 'Nowhere', 'IncludedInStoryChapter': 1, 'AvailableAfterMission': 9}],
         'DiarySetDefinition': [{'Id': 'Hard', 'ReleaseDate': 100}, {'Id': 'Late', 'ReleaseDate': 101}],
         'DiaryDefinition': [
            {'Id': 'H2', 'DiarySetId': 'Hard', 'ChapterNumber': 2, 'ReleaseDate': 500}, {'Id': 'H1', 'DiarySetId': 'Hard', 'ChapterNumber': 1},
            {'Id': 'L1', 'DiarySetId': 'Late', 'ChapterNumber': 1}, {'Id': 'X1', 'DiarySetId': 'Unknown', 'ChapterNumber': 1}]}
        """));

    [Fact]
    public void ChaptersAndMissionsFollowTheirNumbers()
    {
        Assert.Equal(["Oven", "Mill"], story.GetChapterDefinitions().Select(chapter => chapter.Id));
        Assert.Equal("Chapter1Mission3", story.GetChapterMissionDefinition(1, 3).Id);
        Assert.Null(story.FindChapterDefinition(0));
        Assert.Null(story.FindChapterDefinition(3));
        // Chapter 1 ends with mission 3, so that number completes it and 2 does not. Mission 4
        // does not exist, which is an error and not simply an incomplete chapter.
        Assert.True(story.IsChapterComplete(1, 3));
        Assert.False(story.IsChapterComplete(1, 2));
        Assert.Throws<InvalidDataException>(() => story.IsChapterComplete(1, 4));
    }

    /// <summary>
    /// A video appears once the current mission is past the one it follows: at mission 2, First
    /// (after 1) is available and Second (after 2) is not. An unknown chapter gives an empty result
    /// instead of an exception.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "")]
    [InlineData(1, 2, "First")]
    [InlineData(1, 3, "First Second")]
    [InlineData(9, 3, "")]
    public void VideosComeWithTheMissionsDone(int chapter, int currentMission, string videos) => Assert.Equal(
        videos, string.Join(' ', story.GetAvailableChapterVideoDefinitions(chapter, currentMission).Select(video => video.Id)));

    [Fact]
    public void DiariesThatAreNotOutAreForgotten()
    {
        // X1 is left out because its set does not exist. The rest are sorted by chapter within
        // their set.
        Assert.Equal(["H1", "H2", "L1"], story.GetDiaryDefinitions().Select(diary => diary.Id));

        // A release date equal to the given time counts as out, so Hard stays at 100 while Late,
        // at 101, goes. H2 goes by its own date of 500 although its set is out, and H1, with no
        // date, stays.
        story.ProcessDiaryReleaseDates(100);
        Assert.Equal(["H1"], story.GetDiaryDefinitions().Select(diary => diary.Id));
        Assert.False(story.TryGetDiaryDefinition("Hard", 2, out _));
        Assert.False(story.TryGetDiaryDefinition("Late", 1, out _));

        // Late would be out by now, but what an earlier call removed does not come back.
        story.ProcessDiaryReleaseDates(999);
        Assert.Equal(["Hard"], story.GetDiarySetDefinitions().Select(set => set.Id));
    }

    /// <summary>
    /// Two steps from chapter 1, mission 2 pass mission 3 and land on chapter 2, mission 1.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 2, "Chapter2Mission1")]
    [InlineData(2, 1, -1, "Chapter1Mission3")]
    [InlineData(1, 2, 0, "Chapter1Mission2")]
    public void StepsCrossTheChapters(int chapter, int mission, int step, string id) =>
        Assert.Equal(id, StepMissionHelper.GetSteppedStoryMissionDefinition(story, step, chapter, mission).Id);
}
