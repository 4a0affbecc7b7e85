namespace Corvel.Model.EventQuests;

using Orlend.Sdk.ModelFramework;

/// <summary>The player's quests of dated events.</summary>
public sealed class EventQuestListModel : Model;
