namespace Corvel.Model.Support;

using System.Globalization;

/// <summary>The words under which customer support finds a player.</summary>
public static class SearchIndex
{
    public static Dictionary<string, string> GetParameters(IPrimaryModel model)
    {
        var player = (PlayerModel)model;
        var (details, story) = (player.PlayerDetails, player.StoryProgressModel);
        var words = new Dictionary<string, string>
        {
            ["Name"] = details?.PlayerName ?? "",
            ["PlayerHandle"] = details?.PlayerHandle ?? "",
            ["Level"] = Write(details?.Level),
            ["PlayerToken"] = details?.PlayerToken ?? "",
            ["ClubId"] = player.ClubId.ToString(),
            ["StoryChapter"] = Write(story?.DefaultDifficultyChapter),
            ["StoryMission"] = Write(story?.DefaultDifficultyMission),
        };
        foreach (var (key, value) in player.MainInventory?.SupportInfoEntries ?? [])
            words.TryAdd(key, value ?? "");
        return words;
    }

    static string Write(int? number) => (number ?? 0).ToString(CultureInfo.InvariantCulture);
}
