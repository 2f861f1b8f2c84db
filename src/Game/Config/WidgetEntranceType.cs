namespace Keepfall.Game;

/// <summary>From where screens are entered: the championship gives everyone the same levels.</summary>
public enum WidgetEntranceType
{
    正常界面,
    锦标赛,
}
