/*
 * Keeps serialized records by type and id, and answers searches among them. Search picks the
 * records of a type, and for three named queries FindClubs parses them as JSON, filters and ranks
 * them. What is returned are the stored bytes, not the parsed form. Remember lists the records for
 * the service's memory.
 */
namespace Corvel.Service;

using System.Text;
using Newtonsoft.Json.Linq;

/// <summary>The records that players and clubs keep about themselves, and the searches among them.</summary>
sealed class ServiceRecords
{
    const int MostClubsFound = 20, MostMembers = 20;

    /// <summary>
    /// The order of first saving is kept, and a record that is saved again stays in its place.
    /// Among equally active clubs this order decides.
    /// </summary>
    readonly OrderedDictionary<(string Type, string Id), byte[]> records = [];

    public void Keep(string type, string id, byte[] record) => records[(type, id)] = record;

    public byte[]? Find(string type, string id) => records.GetValueOrDefault((type, id));

    public List<ServiceMemory.Record> Remember() => [.. records.Select(record => new ServiceMemory.Record(record.Key.Type, record.Key.Id, record.Value))];

    /// <summary>A search that is not about clubs finds every record of its type.</summary>
    public IEnumerable<byte[]> Search(string type, string query, byte[] parameters)
    {
        // The filter runs only when the result is enumerated, so records must not change
        // meanwhile.
        var found = records.Where(record => record.Key.Type == type).Select(record => record.Value);
        return query is "GetDefault" or "GetByName" or "ClubRecommendation"
            ? FindClubs(found, JObject.Parse(Encoding.UTF8.GetString(parameters)))
            : found;
    }

    /// <summary>Those that take the player, the most active first. Records leave out what is false or zero.</summary>
    static IEnumerable<byte[]> FindClubs(IEnumerable<byte[]> clubs, JObject asked)
    {
        // A condition that was not asked for is null or 0 and then lets all pass.
        var name = (string?)asked["@filteredClubName"];
        var level = (int?)asked["@playerLevel"];
        var active = (int?)asked["@minActiveMembers"] ?? 0;
        var since = (long?)asked["@timestampWeekAgoMs"] ?? 0;
        // An open club needs 1 to 19 members, so a full one is left out. Player level 12 passes a
        // required level of 10 or none, but not 15. For the age the later of creation and update
        // counts, so an old club that was updated lately is still found.
        return clubs
            .Select(record => (Record: record, Club: JObject.Parse(Encoding.UTF8.GetString(record))))
            .Where(entry => (bool?)entry.Club["IsOpen"] == true && (int?)entry.Club["MemberCount"] is > 0 and < MostMembers)
            .Where(entry => name is null || ((string)entry.Club["SearchName"]!).Contains(name, StringComparison.OrdinalIgnoreCase))
            .Where(entry => level is null || ((int?)entry.Club["RequiredLevel"] ?? 0) <= level)
            .Where(entry => since == 0 || Math.Max((long?)entry.Club["TimeCreated"] ?? 0, (long?)entry.Club["TimeUpdated"] ?? 0) >= since)
            .Select(entry => (entry.Record, Active: entry.Club["Members"]?.Count(member => (bool?)member["IsActive"] == true) ?? 0))
            .Where(entry => entry.Active >= active)
            .OrderByDescending(entry => entry.Active)
            .Take(MostClubsFound)
            .Select(entry => entry.Record);
    }
}
