namespace Corvel.Model.Tests.Player;

public sealed class PlayerDetailsTests
{
    [Fact]
    public void IdsAndTokensAreTheSameOnEveryDevice()
    {
        var id = new Guid("00112233-4455-6677-8899-aabbccddeeff");
        var (first, second) = (new PlayerDetails(), new PlayerDetails());
        first.CreateTokenIfMissing(PlayerSession.Start, id);
        second.CreateTokenIfMissing(PlayerSession.Start, id);
        var token = first.PlayerToken;

        Assert.Equal(34959, PlayerDetails.GetStableGuidHashCode(Guid.Empty));
        Assert.Matches("^[bcdfghj-np-tv-z0-9]{4}-[bcdfghj-np-tv-z0-9]{4}$", token);
        Assert.Equal(token, second.PlayerToken);
        first.CreateTokenIfMissing(PlayerSession.Start + 1, id);
        Assert.Equal(token, first.PlayerToken);
    }

    [Theory]
    [InlineData("", "0")]
    [InlineData("10 11", "10")]
    [InlineData("11 12", "12")]
    public void TheProfileRoundsTheTeamsLevelToEvenNumbers(string levels, string average)
    {
        var profile = new PlayerDiscoverable
        {
            Team = [.. levels.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(level => new PlayerDiscoverableCharacter { Level = int.Parse(level) })],
        };
        Assert.Equal(average, profile.TeamAvgLevel);
    }

    [Fact]
    public void ThePlayerPublishesAProfileAndSupportCanRenameIt()
    {
        var session = new PlayerSession();
        session.Send(new SavePlayerDiscoverableCommand(
            session.Player, "Rosa", CorvelLanguageCode.en_US, "Cook", playerHandle: "rosa7", lumoraId: "L7"));
        session.Send(new ChangePlayerNameSupportCommand(session.Player, "Rose"));

        var profiles = session.Services.CallsOf("DiscoveryService.SaveDiscoverable").ConvertAll(call => (PlayerDiscoverable)call[1]!);
        Assert.Equal(["Rosa Cook rosa7 L7", "Rose Baker rosa7 L7"],
            profiles.Select(profile => $"{profile.Name} {profile.Avatar} {profile.PlayerHandle} {profile.LumoraId}"));
        Assert.Equal(["Marta", "Agnes"], profiles[0].Team!.Select(character => character.DefinitionId));
        Assert.Equal(("1-1", "202"), (profiles[0].StoryProgress, profiles[0].TeamPower));
        Assert.Equal("Rose", session.Player.PlayerDetails.PlayerName);
    }

    [Theory]
    [InlineData("4 3 2 1 0", 4, 5)]
    [InlineData("2 1 0", 2, 3)]
    [InlineData("9 2 1 0", 9, 3)] // a gap ends the streak
    [InlineData("1 0 0", 2, 2)]
    [InlineData("", 9, 0)]
    public void LoginsCountWhileTheyFollowDayByDay(string daysAgo, int since, int expected)
    {
        var today = new DateTime(2024, 3, 3, 12, 0, 0, DateTimeKind.Utc);
        var logins = new DailyLoginEventModel();
        foreach (var days in daysAgo.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            logins.AddLoginDateToHistory(today.AddDays(-int.Parse(days)));

        Assert.Equal(expected, logins.GetConsecutiveDaysLoggedInFromDate(today.AddDays(-since)));
    }

    [Fact]
    public void SupportGivesBackALoginStreakOfAnyLength()
    {
        var session = new PlayerSession();
        session.Send(new Source.Model.Player.SetDailyLoginStreakSupportCommand(session.Player, 5));

        var logins = session.Player.LoginModel;
        var today = DateTimeOffset.FromUnixTimeMilliseconds(PlayerSession.Start).UtcDateTime;
        Assert.Equal(5, logins.GetConsecutiveDaysLoggedInFromDate(today.AddDays(-4)));
        Assert.Equal(today.Date.AddDays(1).AddHours(6), logins.NextDailyLoginEvent);
        logins.SetRegularityInDays(100, today);
        Assert.Equal(30, logins.GetConsecutiveDaysLoggedInFromDate(today.AddDays(-99)));
    }
}
