namespace Keepfall.Game;

/// <summary>A screen with a row of prizes that moves along when a tool-tip has to, so that the prize stays under its tip.</summary>
public interface ITipFollower
{
    /// <summary>Moves the row so far to the left and keeps it there.</summary>
    void MoveAwardShowAllInfo(float addX);

    /// <summary>The tip is gone: the row may go back.</summary>
    void CloseInfoDailog();
}
