namespace Keepfall.Game;

/// <summary>The UI events that have a sound.</summary>
public enum UISoundType
{
    打开面板 = 1,
    关闭面板,
    点击按钮,
    关闭按钮,
    按钮开关,
    点击非按钮1,
    点击非按钮2,
    数字变化,
    数字展示,
    可领奖,
    发光一下,
    点击打开页签,
}
