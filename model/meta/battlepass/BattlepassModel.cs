namespace Corvel.Model.Shop;

using Orlend.Sdk.ModelFramework;

/// <summary>How far the player is with each battle pass.</summary>
public sealed class BattlepassModel : Model;
