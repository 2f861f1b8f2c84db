namespace Keepfall.Game;

/// <summary>The tapestry beside members and achievements, with what the guild says about itself.</summary>
public sealed class UnionMemberShow : UnionInfoBase
{
    const int Explanation = 449;

    public Label unionDeclaration = null!;
    public Button DeclarationBg = null!;

    public override void Load()
    {
        base.Load();
        unionDeclaration.Text = userUnionFormation.GetVal("declaration", "") is { Length: > 0 } text ? text : "暂无宣言";
    }

    protected override void OnWake()
    {
        base.OnWake();
        DeclarationBg.AddToolDialogClick(Explanation);
    }
}
