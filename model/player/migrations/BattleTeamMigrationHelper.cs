namespace Corvel.Model.Migration;

using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json.Linq;

static class BattleTeamMigrationHelper
{
    public static bool TryGetBattleTeams(JObject root, ILoggingService log, [NotNullWhen(true)] out JObject? teams)
    {
        teams = null;
        if (!root.ContainsKey("TeamSelection"))
        {
            log.Info(() => "Team-selection not found. No need for migration.");
            return false;
        }
        if (root.TryGetValue<JObject>("TeamSelection.BattleTeams", out teams)) return true;
        log.Info(() => "Battle-team container not found. No need for migration.");
        return false;
    }
}
