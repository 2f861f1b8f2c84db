namespace Keepfall.Game;

/// <summary>The mode for which the hero, skill and castle screens were opened. In the championship everyone has the same levels.</summary>
public enum WidgetEntranceType
{
    正常界面,
    锦标赛,
}
