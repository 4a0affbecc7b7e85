namespace T;

/// <summary>A model whose name is short enough to write its envelope out in full.</summary>
sealed class M;
