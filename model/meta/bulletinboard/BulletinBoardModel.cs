namespace Corvel.Model.BulletinBoard;

using Orlend.Sdk.ModelFramework;

/// <summary>The quests for which the player can send heroes away.</summary>
public sealed class BulletinBoardModel : Model;
