/*
 * Fills a ServiceRecords with six clubs written as JSON and checks which of them a named query
 * finds, and in which order. Parameters go in and records come out as bytes, and only the names
 * are compared.
 */
namespace Corvel.Client.Tests.Net;

using System.Text;

/// <summary>What the stand-in for the game service decides by itself, and screens rely on.</summary>
public sealed class ServiceTests
{
    [Theory]
    [InlineData("GetDefault", "{'@playerLevel':3}", "Bakers Anglers")]
    [InlineData("GetDefault", "{'@playerLevel':9}", "Bakers Anglers Masters")]
    [InlineData("GetByName", "{'@filteredClubName':'AKER'}", "Bakers")]
    [InlineData("ClubRecommendation", "{'@playerLevel':9,'@minActiveMembers':2,'@timestampWeekAgoMs':100}", "Bakers")]
    public void ASearchFindsClubsThatTakeThePlayer(string query, string parameters, string found)
    {
        var records = new ServiceRecords();
        Keep("Anglers", active: 1);
        Keep("Bakers", active: 2);
        // Asks for level 5, so it is found at player level 9 and left out at 3.
        Keep("Masters", active: 1, level: 5);
        // This club and the two below also contain AKER, so a search by name must drop them for
        // being closed, full or empty.
        Keep("Closed Bakers", active: 3, isOpen: false);
        Keep("Full Bakers", active: 3, members: 20);
        Keep("Empty Bakers", active: 0, members: 0);

        Assert.Equal(found, string.Join(' ', records.Search("Club", query, Encoding.UTF8.GetBytes(parameters)).Select(Encoding.UTF8.GetString).Select(NameOf)));

        // Members numbered below active are the active ones: 4 members with active 2 give true,
        // true, false, false.
        void Keep(string name, int active, int members = 4, int level = 1, bool isOpen = true) => records.Keep("Club", name, Encoding.UTF8.GetBytes($$"""
            {"Name":"{{name}}","SearchName":"{{name.ToUpperInvariant()}}","IsOpen":{{(isOpen ? "true" : "false")}},"MemberCount":{{members}},"RequiredLevel":{{level}},
            "TimeCreated":200,"Members":[{{string.Join(',', Enumerable.Range(0, members).Select(member => $$"""{"IsActive":{{(member < active ? "true" : "false")}}}"""))}}]}
            """));

        static string NameOf(string record) => (string)Newtonsoft.Json.Linq.JObject.Parse(record)["Name"]!;
    }
}
