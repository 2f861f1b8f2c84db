namespace Keepfall.Game;

/// <summary>A screen whose prize row moves along with a shifted tool-tip, so that the prize stays under it.</summary>
public interface ITipFollower
{
    /// <summary>Moves the row left by <paramref name="addX"/> and holds it there.</summary>
    void MoveAwardShowAllInfo(float addX);

    /// <summary>Called when the tool-tip closes.</summary>
    void CloseInfoDailog();
}
