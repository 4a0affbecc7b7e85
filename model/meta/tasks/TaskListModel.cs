namespace Corvel.Model;

using Orlend.Sdk.ModelFramework;

/// <summary>The player's daily and weekly tasks and achievements.</summary>
public sealed class TaskListModel : Model;
