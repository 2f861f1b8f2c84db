using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows an item that the player lacks, and the places where it is to be had.</summary>
public sealed class NeedItemDialog : OnceDialog
{
    public Label title = null!, describe = null!;
    public AwardIcon item = null!;

    /// <summary>What the ways are copies of, and where they go.</summary>
    public NeedItemWay way = null!;
    public SceneObject ways = null!;

    /// <param name="clickAction">Runs when the player follows a way.</param>
    public void Load(int itemId, int needCount, Action? clickAction = null)
    {
        title.Text = GamePara.GetToolName(itemId) + "获取途径";
        describe.Text = GamePara.toolConfig.GetValueOrDefault(itemId).GetVal("describe", "");
        item.Load(itemId, needCount);
        var row = GamePara.obtain?.GetData(itemId, "aim_id");
        var texts = row.GetVal("text", "").Split('|', StringSplitOptions.RemoveEmptyEntries);
        var jumps = row.GetVal("button_show", 0) == 1 ? row.GetVal("button_jump", "").Split('|') : [];
        for (var i = 0; i < texts.Length; i++)
            way.Copy(ways).Load(texts[i], jumps.ElementAtOrDefault(i), () =>
            {
                Close();
                clickAction?.Invoke();
            });
        FadeIn();
    }
}
