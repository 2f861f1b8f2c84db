namespace Keepfall.Game;

/// <summary>Shows an item that the player lacks, and where to get it.</summary>
public sealed class NeedItemDialog : OnceDialog
{
    public Label title = null!, describe = null!;
    public AwardTemp awardTemp = null!;
    public GetItem getItemTemp = null!;
    public SceneObject ways = null!, noData = null!;

    /// <param name="clickAction">Runs when the player follows a way.</param>
    public void Load(int itemId, int needCount, Action? clickAction = null)
    {
        title.Text = GamePara.GetToolName(itemId) + "获取途径";
        describe.Text = GamePara.toolConfig.GetValueOrDefault(itemId).GetVal("describe", "");
        awardTemp.Load(new Prize(itemId, needCount));
        // All skills and parts come from the same places, so they share the row of a random fragment.
        var aim = Prize.GetTypeById(itemId) is PrizeType.skill or PrizeType.plugin ? ItemId.RandomSkillFragment : itemId;
        var found = (
            from row in GamePara.obtain ?? []
            where row.GetVal("aim_id", 0) == aim
            from text in row.GetVal("text", "").Split('|', StringSplitOptions.RemoveEmptyEntries).Index()
            let jump = row.GetVal("button_jump", "").Split('|').ElementAtOrDefault(text.Index) ?? ""
            orderby !GetItem.IsOpen(jump)
            select (Text: text.Item, Jump: jump, HasButton: row.GetVal("button_show", 0) == 1 && jump.Length > 0)).ToList();
        noData.Active = found.Count == 0;
        foreach (var (view, way) in ways.Fill(getItemTemp, found))
        {
            view.Load(way.Text, way.Jump, way.HasButton, needCount);
            view.specialAction = clickAction;
            view.Followed += () =>
            {
                // The top-up runs the action itself, once the gems are bought.
                if (way.Jump != GetItem.TopUpGems) clickAction?.Invoke();
                Close();
            };
        }
        FadeIn();
    }
}
