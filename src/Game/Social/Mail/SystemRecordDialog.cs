namespace Keepfall.Game;

/// <summary>Lists records, the newest first.</summary>
public sealed class SystemRecordDialog : DialogBase<SystemRecordDialog>
{
    public Label titleText = null!, noRecordText = null!;
    public SceneObject contentParent = null!;
    public Template SystemRecordItem = null!;

    /// <param name="languageId">A text of the form "title|what stands in place of no records".</param>
    /// <param name="contentStrs">The oldest first.</param>
    public static void OpenSystemRecordDialog(int languageId, List<string> contentStrs) => Next()?.Show(Language.Get(languageId).Split('|'), contentStrs);

    void Show(string[] texts, List<string> records)
    {
        Load();
        titleText.Text = texts[0];
        noRecordText.Text = records.Count == 0 ? texts[1] : "";
        contentParent.ResetChildrenCount(records.Count, () => SystemRecordItem.Create(contentParent));
        foreach (var (place, record) in Enumerable.Reverse(records).Index()) contentParent.Child(place).FindBelow<Label>()!.Text = record;
    }
}
