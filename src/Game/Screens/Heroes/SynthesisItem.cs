namespace Keepfall.Game;

/// <summary>One recipe of the synthesis dialog.</summary>
// PENDING(heroes): all but the kinds.
public static class SynthesisItem
{
    public enum SynthesisType { 技能 = 1, 组件 }
}
