using Keepfall.ContentBuilder;

// (nothing)                    builds what has changed of the work tree's content
// sheet BUNDLE PICTURE.png     draws the sprites of a bundle, or of a folder in it, with their names
switch (args)
{
    case []:
        var errors = ContentBuild.Run(ProjectContent.Sources, ProjectContent.Bundles, Console.WriteLine);
        foreach (var error in errors)
            Console.Error.WriteLine(error);
        return errors.Count > 0 ? 1 : 0;
    case ["sheet", var bundle, var picture]:
        ContactSheet.Draw(ProjectContent.Bundles, bundle, picture);
        return 0;
    default:
        Console.Error.WriteLine("Without arguments the content is built. To look at it: sheet BUNDLE[/FOLDER] PICTURE.png");
        return 2;
}
