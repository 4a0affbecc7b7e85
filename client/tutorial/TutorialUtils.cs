namespace Corvel.Tutorial;

static class TutorialUtils
{
    /// <summary>Names of commands, separated by ";" alone: a blank belongs to the name.</summary>
    public static HashSet<string> GetCommands(string commands) => [.. commands.Split(';')];
}
